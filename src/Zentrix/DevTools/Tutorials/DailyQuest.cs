/*
 * Moves the daily quest forward according to the server's state, a stored flag and the player's
 * number of games. ShowAsync picks one step; ClaimAsync continues into CompleteAsync, which hands
 * over to the withdrawal tutorial. If the quest was claimed but not completed, the next call
 * resumes at CompleteAsync.
 */
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.DevTools.Tutorials;

/// <summary>The daily quest: announces a reward for the first games, pays it out, and then starts the withdrawal tutorial.</summary>
/// <param name="group">The player's A/B test group.</param>
sealed class DailyQuest(Session session, PlayerProgress progress, RewardFlights flights, WithdrawalTutorial withdrawal, TutorialNavigation navigation, string group)
{
    const string DailyQuestFirstStepsShown = "DAILY_QUEST_FIRST_STEPS_SHOWN";
    const uint MaxBeginnerGames = 3;
    const uint GamesForReward = 3;

    /// <summary>Runs the next step: the announcement, the reward, or the tutorial after it.</summary>
    public async Task ShowAsync()
    {
        var state = await session.WithRetryPromptAsync(FetchStateAsync);
        if (state is null || state.IsCompleted) return;
        var reward = RewardItem.Read(state.Reward);
        var (isAnnounced, gamesCount) = (session.Storage.Load(DailyQuestFirstStepsShown, false), session.Player.GamesCount.Value);
        // At exactly 3 games the flag decides: an announced quest is claimed, and an unannounced
        // one is announced. Nothing happens with 2 games after the announcement, or with 4 games
        // without it.
        if (state.IsClaimed) await CompleteAsync();
        else if (isAnnounced && gamesCount >= GamesForReward) await ClaimAsync(reward);
        else if (!isAnnounced && gamesCount <= MaxBeginnerGames) await AnnounceAsync(reward);
    }

    async Task AnnounceAsync(RewardItem reward)
    {
        session.Analytics.DailyQuestFirst();
        var isPlaying = await session.Open(new DailyQuestScreen(reward, "DailyQuest.Reward", "Universal.Play")).Answer;
        // Saved whatever the answer is, but only after it, so closing the program on this screen
        // brings the announcement back.
        session.Storage.Save(DailyQuestFirstStepsShown, true);
        if (isPlaying) navigation.ShowTournaments(GameType.Blocks);
    }

    async Task ClaimAsync(RewardItem reward)
    {
        var isClaimed = false;
        // The callbacks share isClaimed: the claim or a reload of the server's state sets it, and
        // FindRewards returns the reward only if it is true.
        var rewards = await progress.ClaimAsync(new("daily-quest/claim", new() { Source = "daily_quest" })
        {
            MarkClaimed = _ => isClaimed = true,
            Reload = async () => isClaimed = (await FetchStateAsync()).IsClaimed,
            FindRewards = () => isClaimed ? [reward] : [],
        });
        // Without a reward the quest isn't completed, so a later call can try the claim again.
        if (rewards.Count == 0) return;
        session.Analytics.DailyQuestReward();
        var screen = session.Open(new DailyQuestScreen(reward, "DailyQuest.YourReward", "Universal.Continue"));
        await flights.FlyAsync(rewards, [screen.Picture]);
        await screen.Closed;
        await CompleteAsync();
    }

    Task<DailyQuestStateResponseData> FetchStateAsync() =>
        session.Server.RequestAsync<DailyQuestStateResponseData>("daily-quest/get-state", new { abgroup = group });

    async Task CompleteAsync()
    {
        if (await session.WithRetryPromptAsync(() => session.Server.RequestAsync("daily-quest/complete"))) await withdrawal.StartAsync();
    }
}
