using System.Reflection;
using Newtonsoft.Json;
using Velkor.Framework.Rx;

namespace Velkor.Framework.Localization;

/// <summary>All terms with their texts in each language, and the current language.</summary>
public static class Translations
{
    static readonly string[] Names = ["English", "Russian", "Portuguese"];
    static readonly string[] Codes = ["en", "ru", "pt"];

    /// <summary>A language for developers that shows the terms instead of their texts.</summary>
    const string Test = "Test";

    static readonly Dictionary<string, string[]> Terms = [];
    static readonly ReactiveTrigger Changed = new();

    /// <summary>
    /// Subscribe only for content other than labels, which
    /// <see cref="LocalizedText.SetTerm(Engine.Widgets.Label, string, object?[])">update by themselves</see>.
    /// </summary>
    public static IReadOnlyReactiveTrigger LanguageChanged => Changed;

    public static IReadOnlyList<string> Languages => Names;

    public static string Language
    {
        get;
        set
        {
            if (value != Test && !Names.Contains(value)) throw new ArgumentException($"There is no language named {value}");
            if (field == value) return;
            field = value;
            Changed.Notify();
        }
    } = Names[0];

    /// <summary>The ISO 639-1 code of the language, such as "pt".</summary>
    public static string Code => Codes[Math.Max(0, Array.IndexOf(Names, Language))];

    /// <summary>Loads the terms from the assembly's JSON files, each with its texts in the order of <see cref="Languages"/>.</summary>
    public static void Load(Assembly assembly, string folder)
    {
        foreach (var name in assembly.GetManifestResourceNames())
        {
            if (!name.Contains($".{folder}.") || !name.EndsWith(".json")) continue;
            using var reader = new StreamReader(assembly.GetManifestResourceStream(name)!);
            foreach (var (term, texts) in JsonConvert.DeserializeObject<Dictionary<string, string[]>>(reader.ReadToEnd())!)
                Terms[term] = texts.Length == Names.Length ? texts : throw new InvalidDataException($"{name}: {term} lacks a language");
        }
    }

    /// <summary>The term's text in the current language; null if the term is unknown.</summary>
    public static string? Find(string term) => Find(term, Language);

    public static string? Find(string term, string language)
    {
        if (!Terms.TryGetValue(term, out var texts)) return null;
        var index = Array.IndexOf(Names, language);
        return index >= 0 ? texts[index] : language == Test ? term : null;
    }
}
