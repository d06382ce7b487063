namespace Velkor.Framework.Localization;

/// <summary>Looks up single terms.</summary>
public static class LocalizationTool
{
    /// <summary>The term's text in the language spoken now, or null.</summary>
    public static string? GetTranslation(string term) => Translations.Find(term, Translations.Language);

    public static string? GetTranslation(string term, string overrideLanguage) =>
        Translations.Find(term, overrideLanguage) ?? GetTranslation(term);

    public static string[] GetAllLanguages() => [.. Translations.Languages];
}
