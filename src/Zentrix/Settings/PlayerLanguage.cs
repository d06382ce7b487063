using Velkor.Framework.Console;

namespace Velkor.Zentrix.Settings;

/// <summary>Decides the first language, and keeps every choice for the next start.</summary>
public sealed class PlayerLanguage : BaseDisposable
{
    const string ENGLISH = "English";
    const string PORTUGUESE = "Portuguese";
    const string RUSSIAN = "Russian";
    const string TEST = "Test";

    const string SAVED_PREFERRED_LANGUAGE = "SAVED_PREFERRED_LANGUAGE";
    const string CHANGE_LANGUAGE_COMMAND = "Language";

    public PlayerLanguage()
    {
        Translations.Language = FirstLanguage();
        Save();
        AddUnsafe(Translations.LanguageChanged.Subscribe(Save));
        AddUnsafe(ConsoleVariablesData.Command.SubscribeToChanges(OnConsoleCommand));
    }

    static string FirstLanguage()
    {
        var saved = App.Storage.Preferences.Get(SAVED_PREFERRED_LANGUAGE, "");
        if (saved == "") return FindSystemLanguage();
        return saved == TEST || Translations.Languages.Contains(saved) ? saved : ENGLISH;
    }

    static string FindSystemLanguage() => App.Device.Language switch
    {
        "ru" => RUSSIAN,
        "pt" => PORTUGUESE,
        _ => ENGLISH,
    };

    static void Save() => App.Storage.Preferences.Set(SAVED_PREFERRED_LANGUAGE, Translations.Language);

    // Developers see the texts as they are written, or the names of their terms.
    static void OnConsoleCommand(string command)
    {
        if (command.Split(' ') is [CHANGE_LANGUAGE_COMMAND, (ENGLISH or TEST) and var language, ..]) Translations.Language = language;
    }
}
