using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>
/// Lets the player select a language, which applies immediately. Each language is listed by its own name, and also by its translated name
/// unless it is the current one.
/// </summary>
sealed class LanguageScreen : PageScreen
{
    readonly PlayerSettings _settings;

    public LanguageScreen(PlayerSettings settings)
    {
        _settings = settings;
        LayOut("ProfileSettings.Language", [.. Translations.Languages.Select(NewRow)]);
    }

    Node NewRow(string language)
    {
        var term = $"Language.{language}";
        var ownName = Line(Translations.Find(term, language) ?? language, Styles.Strong);
        var translatedName = Fit(Term(term, Styles.Small));
        var chosen = Icon("check", 56, Palette.GoldLight);
        var row = Row(Column(ownName, translatedName).Gap(Spacing.Tiny).Grow(), chosen).Gap(Spacing.Medium).Pad((Spacing.Large, 0)).Height(160);
        var surface = row.Add(new Panel { Style = Surfaces.Row });
        MakeButton(row.Named(language)).Clicked += () => _settings.Language = language;
        row.Own(Translations.LanguageChanged.Subscribe(Show));
        Show();
        return row;

        void Show()
        {
            var isChosen = _settings.Language == language;
            (chosen.Node.Active, translatedName.Node.Active) = (isChosen, !isChosen);
            surface.Style = isChosen ? Surfaces.OwnRow : Surfaces.Row;
        }
    }
}
