/*
 * Sets Translations.Language during construction and then listens for changes to it, so a choice
 * made anywhere is saved, including one from the console. The language itself lives in
 * Translations; this object only owns the subscriptions.
 */
using Velkor.Framework.Console;

namespace Velkor.Zentrix.Settings;

/// <summary>Selects the language at startup, and saves it whenever it changes.</summary>
public sealed class PlayerLanguage : BaseDisposable
{
    const string English = "English";
    const string Portuguese = "Portuguese";
    const string Russian = "Russian";
    const string Test = "Test";

    const string SavedPreferredLanguage = "SAVED_PREFERRED_LANGUAGE";
    const string ChangeLanguageCommand = "Language";

    public PlayerLanguage()
    {
        Translations.Language = FirstLanguage();
        // Saved explicitly because the subscription starts only on the next line. A language taken
        // from the device is thereby fixed, and later starts no longer ask the device.
        Save();
        Own(Translations.LanguageChanged.Subscribe(Save));
        Own(DeveloperConsole.Command.SubscribeToChanges(OnConsoleCommand));
    }

    static string FirstLanguage()
    {
        var saved = App.Storage.Preferences.Get(SavedPreferredLanguage, "");
        if (saved == "") return FindSystemLanguage();
        // A saved name that is no longer offered gives English, not the device's language.
        return saved == Test || Translations.Languages.Contains(saved) ? saved : English;
    }

    static string FindSystemLanguage() => App.Device.Language switch
    {
        "ru" => Russian,
        "pt" => Portuguese,
        _ => English,
    };

    static void Save() => App.Storage.Preferences.Set(SavedPreferredLanguage, Translations.Language);

    // A console command for developers. It shows the English texts, or the names of the terms.
    static void OnConsoleCommand(string command)
    {
        // Case matters: "Language Test" switches, while "language Test" and "Language German" do
        // nothing.
        if (command.Split(' ') is [ChangeLanguageCommand, (English or Test) and var language, ..]) Translations.Language = language;
    }
}
