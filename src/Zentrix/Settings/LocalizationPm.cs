/*
 * The constructor picks a language from the saved choice or the device, puts it into the shared
 * observable and subscribes to that. From then on a change runs through OnLanguageChanged to the
 * translations, the notifications service and the preferences. Console commands take the same
 * path, because they only set the observable.
 */
using Velkor.Framework.Console;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Notifications;

namespace Velkor.Zentrix.Settings;

/// <summary>Decides the first language, and puts every choice into force: on the screens, in notifications, and at the next start.</summary>
public sealed class LocalizationPm : BaseDisposable
{
    /// <summary>
    /// These names are also the saved values, so changing one orphans the choices already stored
    /// under it.
    /// </summary>
    public const string ENGLISH = "English";
    public const string PORTUGUESE = "Portuguese";
    public const string TEST = "Test";
    public const string RUSSIAN = "Russian";
    public const string ARABIC = "Arabic";
    public const string FRENCH = "French";
    public const string CHINESE = "Chinese";
    public const string SPANISH = "Spanish";
    public const string SPANISH_EUROPE = "SpanishEurope";
    public const string GERMAN = "German";
    public const string HINDI = "Hindi";
    public const string KOREAN = "Korean";

    const string SAVED_PREFERRED_LANGUAGE = "SAVED_PREFERRED_LANGUAGE";
    const string CHANGE_LANGUAGE_COMMAND = "Language";

    readonly Ctx _ctx;

    public readonly record struct Ctx
    {
        /// <summary>The name of the current language; whoever sets it changes the language.</summary>
        public required ObservableValue<string?> language { get; init; }

        public required NotificationsService notificationsService { get; init; }
    }

    public LocalizationPm(Ctx ctx)
    {
        _ctx = ctx;
        // FirstLanguage never returns null, so the observable holds a name before the handler,
        // which expects one, is attached.
        ctx.language.Value = FirstLanguage();
        AddUnsafe(ctx.language.Subscribe(language => OnLanguageChanged(language!)));
        AddUnsafe(ConsoleVariablesData.Command.SubscribeToChanges(OnConsoleCommand));
    }

    static string FirstLanguage()
    {
        var saved = App.Storage.Preferences.Get(SAVED_PREFERRED_LANGUAGE, "");
        if (saved == "") return TryGetSystemLanguage();
        // A saved name that is no longer in the list gives English, not the device's language.
        // Test is accepted without being looked up.
        return saved == TEST || Translations.Languages.Contains(saved) ? saved : ENGLISH;
    }

    /// <summary>
    /// Only two device languages are followed: "de" starts in English, although GetLanguageCode
    /// knows German.
    /// </summary>
    static string TryGetSystemLanguage() => App.Device.Language switch
    {
        "ru" => RUSSIAN,
        "pt" => PORTUGUESE,
        _ => ENGLISH,
    };

    /// <summary>
    /// Throws for a name without an arm, so a language added to the choices needs one here too.
    /// </summary>
    static string GetLanguageCode(string language) => language switch
    {
        GERMAN => "de",
        ENGLISH or TEST => "en",
        SPANISH or SPANISH_EUROPE => "es",
        RUSSIAN => "ru",
        FRENCH => "fr",
        CHINESE => "zh-CN",
        HINDI => "hi",
        KOREAN => "ko",
        ARABIC => "ar",
        PORTUGUESE => "pt",
        _ => throw new ArgumentException($"Can't convert unknown language with name \"{language}\" to language code! Not supported!"),
    };

    /// <summary>
    /// The preference is written last, so a name that GetLanguageCode rejects is not kept for the
    /// next start.
    /// </summary>
    void OnLanguageChanged(string language)
    {
        Translations.Language = language;
        _ctx.notificationsService.Remote.SetUserLanguage(GetLanguageCode(language));
        App.Storage.Preferences.Set(SAVED_PREFERRED_LANGUAGE, language);
    }

    void OnConsoleCommand(string command)
    {
        // Words after the second are ignored: "Language Test now" selects Test, while "Language"
        // alone doesn't match.
        if (command.Split(' ') is [CHANGE_LANGUAGE_COMMAND, var language, ..]) SetLanguage(language);
    }

    // Developers see the texts as they are written, or the names of their terms.
    void SetLanguage(string language)
    {
        if (language is ENGLISH or TEST) _ctx.language.Value = language;
    }
}
