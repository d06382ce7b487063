using Velkor.Framework.Localization;
using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Leaderboards.Screens;
using Velkor.Zentrix.Look.Popups;
using Velkor.Zentrix.Tournaments.Data;
using Zentrix.Tests.Leaderboards;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Activities;

public sealed class ResultScreensTests
{
    static ActivitiesResultScreen Example() => new(Enumerable.Range(1, 4).Select(place => new TournamentActivityData
    {
        source = Rooms.Room(Rooms.Tournament(), 10, place, TournamentParticipationState.Claimed),
    }));

    [Theory]
    [InlineData("Close", "closed")]
    [InlineData("Show the ranking", "ranking")]
    public void A_finished_challenge_is_told_before_the_next_one_unless_the_player_looks_at_it(string button, string expected)
    {
        using var page = new TestSession();
        var challenge = Rooms.Challenge(ChallengeType.GemsLeague, 30, 4, TimeSpan.FromHours(-2));
        challenge.ownReward.Value = new() { tickets = 60 };
        var log = "";
        var ctx = new ChallengeCompletedView.Ctx
        {
            UiBuilderCtx = page.UiBuilderCtx,
            PopupViewPrefab = page.UiBuilderCtx.ContentStorage.UIViews.ChallengeCompletedView,
            LeaderboardParticipation = challenge,
            LeaderboardsCtx = Boards.NewCtx(),
            CloseView = new(),
        };
        ctx.CloseView.Subscribe(() => log += "closed");
        ctx.LeaderboardsCtx.ShowLeaderboardViewCommand.Subscribe(_ => log += "ranking");
        BasePopupView.ShowPopupView(ctx);
        page.Save("challenge-completed");

        page.Tap(button);
        page.Game.Run(1);
        Assert.Equal(expected, log);
        Assert.Null(page.Root.Find<ChallengeCompletedView>());
    }
}
