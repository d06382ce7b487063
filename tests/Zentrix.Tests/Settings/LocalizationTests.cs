/*
 * Checks how PlayerLanguage picks the language at the start, saves later choices and reacts to
 * console commands. It reads the saved preference and the device language when it is created, so a
 * test has to set them first. The current language is static and shared with other tests.
 */
using Velkor.Engine;
using Velkor.Framework.Console;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Settings;

namespace Zentrix.Tests.Settings;

public sealed class LocalizationTests : IDisposable
{
    const string Saved = "SAVED_PREFERRED_LANGUAGE";

    readonly Headless _game = new();
    readonly List<string> _codes = [];

    /// <summary>
    /// Only without a saved language does the system decide. A saved one that isn't supported leads
    /// to English, even if the system's "pt" would be.
    /// </summary>
    [Theory]
    [InlineData(null, "pt", "Portuguese", "pt")]
    [InlineData(null, "es", "English", "en")]
    [InlineData("Russian", "pt", "Russian", "ru")]
    [InlineData("Klingon", "pt", "English", "en")]
    [InlineData("German", "pt", "English", "en")]
    public void The_first_language_is_the_player_s_last_one_or_the_system_s(string? saved, string system, string expected, string code)
    {
        if (saved is not null) App.Storage.Preferences.Set(Saved, saved);
        _game.Device.Language = system;

        using var localization = new PlayerLanguage(_codes.Add);

        Assert.Equal((expected, expected), (Translations.Language, App.Storage.Preferences.Get(Saved, "")));
        // The callback gets the short code, once per start.
        Assert.Equal([code], _codes);
    }

    [Fact]
    public void A_choice_is_kept_and_the_console_knows_two_languages()
    {
        using var localization = new PlayerLanguage(_codes.Add);

        Translations.Language = "Russian";
        Assert.Equal("Russian", App.Storage.Preferences.Get(Saved, ""));

        // None of these has an effect: the first names no language, the second one that the
        // console doesn't accept, and the third has the command in lower case.
        foreach (var line in new[] { "Language", "Language Portuguese", "language Test" }) ConsoleVariablesData.Command.Value = line;
        Assert.Equal("Russian", Translations.Language);

        ConsoleVariablesData.Command.Value = "Language Test";
        Assert.Equal("Test", Translations.Language);
    }

    public void Dispose()
    {
        // Puts the static language back, so that tests that run later don't start in Russian or
        // Test.
        Translations.Language = "English";
        _game.Dispose();
    }
}
