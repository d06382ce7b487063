using LocalServer.Core;

namespace LocalServer.Pages;

/// <summary>
/// Short web pages in the game's style. Each contains all languages and shows the one from its lang parameter or the browser.
/// </summary>
static class WebPages
{
    public static void AddTo(Api api)
    {
        foreach (var name in new[] { "help", "privacy", "terms", "legal", "review" })
            api.Page(name, _ => Read(name));
    }

    public static string Read(string name) =>
        Resource("layout.html").Replace("{logo}", Resource("logo.svg")).Replace("{content}", Resource($"{name}.html"));

    static string Resource(string name)
    {
        using var reader = new StreamReader(typeof(WebPages).Assembly.GetManifestResourceStream(name)!);
        return reader.ReadToEnd();
    }
}
