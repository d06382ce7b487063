/*
 * Checks the lobby's bar of running challenges by building it from its template around a
 * hand-filled context. Open stores the challenges in the context before the bar receives it; the
 * tests then change the same data, or execute its commands, and read the bar's widgets again. The
 * session supplies the storage in which the last seen places are kept.
 */
using Velkor.Engine.Reactive;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Menu.Lobby.Challenges;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments.Data;
using Zentrix.Tests.Leaderboards;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Menu.Lobby;

public sealed class ChallengesBarTests
{
    static readonly TimeSpan Hour = TimeSpan.FromHours(1);

    [Fact]
    public void It_shows_the_games_running_challenges_the_ones_about_money_first()
    {
        using var page = new TestSession();
        var (bar, ctx) = Open(page,
            Rooms.Challenge(ChallengeType.GemsLeague, 3, 2, Hour),
            Rooms.Challenge(ChallengeType.HardLeague, 3, 2, Hour));
        // The gems league was added first, so finding the dollar reward ahead of it proves that
        // the bar sorts; markup is stripped to compare the bare amounts.
        Assert.Equal(["$26", "1,340"], bar.ActivitiesContainer.FindAll<LeaderboardItemWidget>().Select(item => PlainText(item.RewardInfoLabel.Text)));

        ctx.LeaderboardsCtx.LeaderboardParticipations.Clear();
        ctx.LeaderboardsCtx.LeaderboardsRepositoryUpdated.Notify();
        Assert.False(bar.Node.Active);
    }

    [Fact]
    public void An_arrow_tells_where_the_place_has_moved_since_the_player_last_looked()
    {
        using var page = new TestSession();
        var challenge = Rooms.Challenge(ChallengeType.GemsLeague, 9, ownPlace: 7, Hour);
        // Place 3 was last seen and 7 is current, a drop of four, hence the down arrow.
        page.Storage.Save($"LastPlace_{challenge.id}", 3u);
        var (bar, ctx) = Open(page, challenge);
        var rank = bar.ActivitiesContainer.Find<LeaderboardItemWidget>()!.RankLabel;
        Assert.Contains(Sprites.Down, rank.Text);

        ctx.LeaderboardsCtx.ShowLeaderboardViewCommand.Execute(challenge);
        // Equality, unlike the Contains above, also proves that the arrow is gone once the ranking
        // has been shown.
        Assert.Equal("7th place", rank.Text);

        // Showing the ranking made 7 the last seen place, so 5 is now a rise.
        challenge.ownPlace.Value = 5;
        Assert.Contains(Sprites.Up, rank.Text);
    }

    static UnlockChallengesScreen Example() => new(new() { MultipassData = Rooms.Tournament(), HardEntryFee = 0.5 });

    static (ActivitiesBarWidget, ActivitiesCtx) Open(TestSession page, params LeaderboardParticipationData[] challenges)
    {
        var ctx = new ActivitiesCtx
        {
            PrefsKeyValueStorage = page.Storage,
            AllTournaments = new ObservableList<TournamentInfoData>(),
            PlayInTournamentCommand = new(),
            Session = page.Session,
            LeaderboardsCtx = Boards.NewCtx(),
        };
        ctx.ActiveGameType.Value = GameType.Blocks;
        foreach (var challenge in challenges) ctx.LeaderboardsCtx.LeaderboardParticipations.Add(challenge.id, challenge);
        var bar = page.Root.Instantiate(ChallengesTemplates.BuildBar);
        bar.SetCtx(ctx);
        return (bar, ctx);
    }

    /// <summary>
    /// Removes everything from a &lt; to the next &gt;, leaving the text between the tags.
    /// </summary>
    static string PlainText(string markup) => System.Text.RegularExpressions.Regex.Replace(markup, "<[^>]*>", "");
}
