using Velkor.Engine.Reactive;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Startup.Channels;

namespace Zentrix.Tests.Leaderboards;

static class Boards
{
    /// <summary>What leaderboards and screens share, with nothing in it yet.</summary>
    public static LeaderboardsCtx NewCtx(string playerId = "")
    {
        var channels = new LeaderboardChannels();
        return new()
        {
            PlayerId = new ObservableValue<string>(playerId),
            PlayerName = new ObservableValue<string?>(),
            PlayerAvatarImage = new ObservableValue<string?>(),
            LeaderboardParticipations = new(),
            LeaderboardActivities = [],
            UpdateLeaderboardsRepository = channels.updateLeaderboards,
            LeaderboardsRepositoryUpdated = channels.leaderboardsRepositoryUpdated,
            UpdateLeaderboardsOverTime = new ObservableValue<bool>(true),
            UpdateLeaderboardPlacementsCommand = channels.updateLeaderboardPlacementsCommand,
            UpdateGameScoreParticipationsAfterGame = new(),
            ShowLeaderboardViewCommand = channels.showLeaderboardViewCommand,
            TryClaimAllLeaderboards = channels.tryClaimAllLeaderboards,
        };
    }

    /// <summary>What activities and screens share, with nothing in it yet.</summary>
    public static ActivityResultsCtx NewResultsCtx() => new()
    {
        HistoryActivities = [],
        ShowActivityDetailsEvent = new ReactiveEvent<string>(),
        TryToShowActivitiesResult = new ReactiveTrigger(),
        ActivitiesResultsShown = new(),
    };
}
