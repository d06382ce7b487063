using Velkor.Framework.Localization;
using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>The languages, each by its name in the present one and in its own. All texts follow a press at once.</summary>
sealed class LanguageScreen : PageScreen<bool>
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
        var ownName = Line(LocalizationTool.GetTranslation(term, language) ?? language, Styles.Strong);
        var chosen = Icon("check", 56, Palette.GoldLight);
        var row = Row(Column(ownName, Fit(Term(term, Styles.Small))).Gap(Room.Tiny).Grow(), chosen).Gap(Room.Medium).Pad((Room.Large, Room.Medium));
        var surface = row.Add(new Panel { Style = Surfaces.Row });
        Press(row.Named(language)).Clicked += () => _settings.Language = language;
        row.Own(new LocalizationChange(Show));
        Show();
        return row;

        void Show()
        {
            chosen.Node.Active = _settings.Language == language;
            surface.Style = chosen.Node.Active ? Surfaces.OwnRow : Surfaces.Row;
        }
    }
}
