/*
 * Checks which language PlayerLanguage starts with, that it saves a change, and which console
 * commands it accepts. Preferences and device language are prepared before it is created, because
 * it chooses then. The result is read from the static Translations.Language.
 */
using Velkor.Engine;
using Velkor.Framework.Console;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Settings;

namespace Zentrix.Tests.Settings;

public sealed class PlayerLanguageTests : IDisposable
{
    const string Saved = "SAVED_PREFERRED_LANGUAGE";

    readonly Headless _game = new();

    /// <summary>
    /// "es" isn't supported and gives English. An unusable saved language does the same instead of
    /// falling back to the system's "pt".
    /// </summary>
    [Theory]
    [InlineData(null, "pt", "Portuguese")]
    [InlineData(null, "es", "English")]
    [InlineData("Russian", "pt", "Russian")]
    [InlineData("Klingon", "pt", "English")]
    [InlineData("German", "pt", "English")]
    public void The_first_language_is_the_saved_one_or_the_systems_with_English_as_fallback(string? saved, string system, string expected)
    {
        if (saved is not null) App.Storage.Preferences.Set(Saved, saved);
        _game.Device.Language = system;

        using var language = new PlayerLanguage();

        Assert.Equal((expected, expected), (Translations.Language, App.Storage.Preferences.Get(Saved, "")));
    }

    [Fact]
    public void The_chosen_language_is_saved_and_the_console_accepts_only_two_languages()
    {
        using var language = new PlayerLanguage();

        Translations.Language = "Russian";
        Assert.Equal("Russian", App.Storage.Preferences.Get(Saved, ""));

        // A command needs an accepted language and the exact case, so the language remains Russian
        // after these three.
        foreach (var line in new[] { "Language", "Language Portuguese", "language Test" }) DeveloperConsole.Command.Value = line;
        Assert.Equal("Russian", Translations.Language);

        DeveloperConsole.Command.Value = "Language Test";
        Assert.Equal("Test", Translations.Language);
    }

    public void Dispose()
    {
        // The static language survives the test, so it is reset here for those that follow.
        Translations.Language = "English";
        _game.Dispose();
    }
}
