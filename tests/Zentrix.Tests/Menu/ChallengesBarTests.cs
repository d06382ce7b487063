/*
 * Checks the bar of running challenges and offers, and the challenge cards, against the
 * leaderboards of a menu fixture. Tests put challenges into the fixture, open a bar on the same
 * leaderboards, then change that data and read the bar's label texts again. The test session is
 * created before the fixture that needs it, and is disposed after each test.
 */
using Velkor.Engine;
using Velkor.Engine.Layout;
using Velkor.Engine.Nodes;
using Velkor.Engine.Widgets;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Menu;
using Zentrix.Tests.Shop;
using Zentrix.Tests.Tournaments;
using static Velkor.Engine.Build;

namespace Zentrix.Tests.Menu;

public sealed class ChallengesBarTests : IDisposable
{
    static readonly TimeSpan Hour = TimeSpan.FromHours(1);

    readonly TestSession _test = new();
    readonly MenuFixture _menu;

    public ChallengesBarTests() => _menu = new(_test);

    [Fact]
    public void The_bar_lists_running_challenges_with_cash_prizes_first()
    {
        _menu.Add(TestRooms.Challenge(PrizeCurrency.Gems, 3, 2, Hour));
        _menu.Add(TestRooms.Challenge(PrizeCurrency.Cash, 3, 2, Hour));
        var bar = Open();
        // Intersect keeps the order of the bar's own labels, so this fails if the gems challenge,
        // added first, is also listed first.
        Assert.Equal(["Crown League", "Score of the Day"], Texts(bar).Intersect(["Score of the Day", "Crown League"]));

        // Clearing the periods is followed by a notification, after which the empty bar must hide;
        // an offer alone brings it back.
        _menu.Leaderboards.Periods.Clear();
        _menu.Leaderboards.Updated.Notify();
        Assert.False(bar.Node.Active);
        _menu.Offer(ShopExamples.Pack);
        Assert.True(bar.Node.Active);
    }

    [Fact]
    public void An_arrow_shows_how_the_place_has_changed_since_the_player_last_looked()
    {
        var challenge = _menu.Add(TestRooms.Challenge(PrizeCurrency.Gems, 9, ownPlace: 7, Hour));
        // The remembered place is 3 and the current one 7, so the arrow points down.
        _test.Storage.Save($"LastPlace_{challenge.Id}", 3u);
        var bar = Open();
        Assert.Contains(Texts(bar), text => text.Contains(Sprites.Down));

        // Viewing the ranking makes 7 the remembered place: the arrow goes, and a later 5 counts
        // as a rise.
        _menu.Leaderboards.Show(challenge);
        Assert.Contains("7th place", Texts(bar));

        challenge.OwnPlace.Value = 5;
        Assert.Contains(Texts(bar), text => text.Contains(Sprites.Up));

        // The ranking can also be opened from other pages.
        bar.Node.Destroy();
        _menu.Leaderboards.Show(challenge);
        Assert.Contains("5th place", Texts(Open()));
    }

    [Theory, InEveryLanguage]
    public void Challenge_cards_show_no_untranslated_terms(string language)
    {
        Translations.Language = language;
        string[] names = ["Score of the Day", "Medal Race", "Crown League", "Match of the Day", "Rainbow Race", "Ruby League"];
        _test.Show(Column([.. names.Select(Card)]).Gap(Spacing.Medium).Pad((Spacing.Side, Spacing.Huge)).Fill());
        _test.SaveScreenshot($"challenges-{language}");

        Node Card(string name)
        {
            // Names with League get a cash prize and the others gems; the name's length serves as
            // the place, which gives places from 10 to 16.
            var challenge = TestRooms.Challenge(name.Contains("League") ? PrizeCurrency.Cash : PrizeCurrency.Gems, 9, ownPlace: name.Length, 50 * Hour);
            challenge.Leaderboard.Name = name;
            return new ChallengeCard(_test.Session, TestFeatures.NewTournaments(_test), _menu.Leaderboards, GameType.Blocks, challenge).Node.AlignSelf(Align.Start);
        }
    }

    public void Dispose() => _test.Dispose();

    static IEnumerable<string> Texts(ChallengesBar bar) => bar.Node.FindAll<Label>().Select(label => label.Text);

    ChallengesBar Open()
    {
        var bar = new ChallengesBar(_test.Session, TestFeatures.NewTournaments(_test), _menu.Leaderboards, _menu.Offers, GameType.Blocks);
        _test.Show(bar);
        return bar;
    }
}
