using Velkor.Engine;
using Velkor.Engine.Layout;
using Velkor.Engine.Nodes;
using Velkor.Engine.Widgets;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Menu;
using Zentrix.Tests.Leaderboards;
using Zentrix.Tests.Shop;
using Zentrix.Tests.Tournaments;
using static Velkor.Engine.Build;

namespace Zentrix.Tests.Menu;

public sealed class ChallengesBarTests : IDisposable
{
    static readonly TimeSpan Hour = TimeSpan.FromHours(1);

    readonly TestSession _page = new();
    readonly MenuFixture _menu;

    public ChallengesBarTests() => _menu = new(_page);

    [Fact]
    public void It_shows_the_games_running_challenges_the_ones_about_money_first()
    {
        _menu.Add(TestRooms.Challenge(PrizeCurrency.Gems, 3, 2, Hour));
        _menu.Add(TestRooms.Challenge(PrizeCurrency.Cash, 3, 2, Hour));
        var bar = Open();
        Assert.Equal(["Crown League", "Score of the Day"], Texts(bar).Intersect(["Score of the Day", "Crown League"]));

        _menu.Leaderboards.Periods.Clear();
        _menu.Leaderboards.Updated.Notify();
        Assert.False(bar.Node.Active);
        _menu.Offer(ShopExamples.Pack);
        Assert.True(bar.Node.Active);
    }

    [Fact]
    public void An_arrow_tells_where_the_place_has_moved_since_the_player_last_looked()
    {
        var challenge = _menu.Add(TestRooms.Challenge(PrizeCurrency.Gems, 9, ownPlace: 7, Hour));
        _page.Storage.Save($"LastPlace_{challenge.Id}", 3u);
        var bar = Open();
        Assert.Contains(Texts(bar), text => text.Contains(Sprites.Down));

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
    public void Pictures(string language)
    {
        Translations.Language = language;
        string[] names = ["Score of the Day", "Medal Race", "Crown League", "Match of the Day", "Rainbow Race", "Ruby League"];
        _page.Show(Column([.. names.Select(Card)]).Gap(Spacing.Medium).Pad((Spacing.Side, Spacing.Huge)).Fill());
        _page.Save($"challenges-{language}");

        Node Card(string name)
        {
            var challenge = TestRooms.Challenge(name.Contains("League") ? PrizeCurrency.Cash : PrizeCurrency.Gems, 9, ownPlace: name.Length, 50 * Hour);
            challenge.Leaderboard.Name = name;
            return new ChallengeCard(_page.Session, TestLeaderboards.NewTournaments(_page), _menu.Leaderboards, GameType.Blocks, challenge).Node.AlignSelf(Align.Start);
        }
    }

    public void Dispose() => _page.Dispose();

    static IEnumerable<string> Texts(ChallengesBar bar) => bar.Node.FindAll<Label>().Select(label => label.Text);

    ChallengesBar Open()
    {
        var bar = new ChallengesBar(_page.Session, TestLeaderboards.NewTournaments(_page), _menu.Leaderboards, _menu.Offers, GameType.Blocks);
        _page.Show(bar);
        return bar;
    }
}
