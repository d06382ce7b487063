using System.Reflection;
using Newtonsoft.Json;

namespace Velkor.Framework.Localization;

/// <summary>The tables of terms, each with its text in every language, and the language spoken now.</summary>
public static class Translations
{
    static readonly string[] Names = ["English", "Russian", "Portuguese"];
    static readonly string[] Codes = ["en", "ru", "pt"];

    /// <summary>A language for developers, in which every text is the name of its term.</summary>
    const string Test = "Test";

    static readonly Dictionary<string, string[]> Terms = [];

    /// <summary>The language changed; labels follow.</summary>
    public static event Action? Changed;

    public static IReadOnlyList<string> Languages => Names;

    public static string Language
    {
        get;
        set
        {
            if (value != Test && !Names.Contains(value)) throw new ArgumentException($"There is no language named {value}");
            if (field == value) return;
            field = value;
            Changed?.Invoke();
        }
    } = Names[0];

    /// <summary>The short name that others know the language by, such as "pt".</summary>
    public static string Code => Codes[Math.Max(0, Array.IndexOf(Names, Language))];

    /// <summary>Reads the assembly's tables: JSON files of terms with their texts in the order of <see cref="Languages"/>.</summary>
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

    /// <summary>The text of a term, or null where it has none.</summary>
    public static string? Find(string term, string language)
    {
        if (!Terms.TryGetValue(term, out var texts)) return null;
        var index = Array.IndexOf(Names, language);
        return index >= 0 ? texts[index] : language == Test ? term : null;
    }
}
