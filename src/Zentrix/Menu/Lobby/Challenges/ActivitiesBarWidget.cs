/*
 * Fills a container with one widget for each running leaderboard that counts for the active game.
 * The fill is repeated from scratch on each repository update, and the whole bar hides when
 * nothing matches.
 */
using Velkor.Zentrix.Leaderboards.Data;

namespace Velkor.Zentrix.Menu.Lobby.Challenges;

/// <summary>The challenges that the chosen game counts for, the ones about money first.</summary>
public sealed class ActivitiesBarWidget : BaseViewBehaviour
{
    public required Node ActivitiesContainer { get; init; }
    public required Template<LeaderboardItemWidget> ActivityPrefab { get; init; }

    public void SetCtx(ActivitiesCtx ctx)
    {
        Node.Own(ctx.LeaderboardsCtx.LeaderboardsRepositoryUpdated.Subscribe(UpdateAll));
        // Fills the bar at once, without waiting for the first update of the repository.
        UpdateAll();

        void UpdateAll()
        {
            // The old items go first, or each update would append a second set behind them.
            foreach (var item in ActivitiesContainer.Children) item.Destroy();
            var challenges = ctx.LeaderboardsCtx.LeaderboardParticipations.Values
                .Where(challenge => challenge.state.Value == LeaderboardParticipationState.InProgress)
                .Where(challenge => challenge.leaderboard.gameTypes.Contains(ctx.ActiveGameType.Value))
                .OrderBy(challenge => challenge.leaderboard.challengeType)
                .ThenBy(challenge => challenge.leaderboard.totalReward.tokens + challenge.leaderboard.totalReward.tickets)
                .ToList();
            foreach (var challenge in challenges) ActivitiesContainer.Instantiate(ActivityPrefab).SetCtx(challenge, ctx);
            Node.Active = challenges.Count > 0;
        }
    }
}
