
namespace Velkor.Zentrix.Sessions;

/// <summary>The one way to open a screen.</summary>
static class ScreenOpening
{
    /// <summary>A screen that fails while it is being built is taken down again, never left dead on top; the error still reaches whoever asked.</summary>
    public static T Open<T>(this UiBuilderCtx ui, Func<T> create) => Open(() => Screens(ui), create);

    /// <summary>The same for a page within a screen.</summary>
    public static T Open<T>(this Node screen, Func<T> create) => Open(() => screen.Children, create);

    static T Open<T>(Func<IEnumerable<Node>> findScreens, Func<T> create)
    {
        var before = findScreens().ToHashSet();
        try
        {
            return create();
        }
        catch (Exception error)
        {
            Debug.LogException(error);
            foreach (var screen in findScreens().Where(screen => !before.Contains(screen)).ToList()) screen.Destroy();
            throw;
        }
    }

    static IEnumerable<Node> Screens(UiBuilderCtx ui) => ui.UiRoot.Children.Concat(ui.UiRoot.Children.SelectMany(root => root.Children));
}
