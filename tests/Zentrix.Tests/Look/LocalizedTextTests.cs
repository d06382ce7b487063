using Velkor.Engine.Widgets;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Look;
using static Velkor.Framework.Localization.LocalizedText;

namespace Zentrix.Tests.Look;

public sealed class LocalizedTextTests : IDisposable
{
    readonly TestSession _test = new();
    readonly Label _label = Kit.Term("Levels.Title", Styles.Body, 7);

    [Fact]
    public void A_label_shows_its_latest_term_and_follows_the_language()
    {
        Assert.Equal("Level 7", _label.Text);
        Translations.Language = "Russian";
        Assert.Equal("Уровень 7", _label.Text);

        _label.SetTerm("TournamentActivity.YourPlace", 2);
        Translations.Language = "English";
        Assert.Equal(Translate("TournamentActivity.YourPlace", 2), _label.Text);

        _label.SetTerm(() => Ordinals.Of(2));
        Assert.Equal("2nd", _label.Text);
        Translations.Language = "Portuguese";
        Assert.Equal("2º", _label.Text);
    }

    [Fact]
    public void A_label_with_plain_text_or_a_destroyed_one_ignores_language_changes()
    {
        _label.Text = "7";
        Translations.Language = "Russian";
        Assert.Equal("7", _label.Text);

        _label.SetTerm(() => "").SetPlain("Ana");
        Translations.Language = "English";
        Assert.Equal("Ana", _label.Characters);

        _test.Show(_label.SetTerm("Universal.Close"));
        _label.Node.Destroy();
        _test.Game.Frame();
        Translations.Language = "Russian";
        Assert.Equal("Close", _label.Text);
    }

    [Fact]
    public void An_unknown_term_is_shown_unchanged() => Assert.Equal("Cup {of} 2", _label.SetTerm("Cup {of} 2", 7).Text);

    public void Dispose() => _test.Dispose();
}
