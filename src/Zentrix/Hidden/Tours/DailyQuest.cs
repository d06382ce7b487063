using Velkor.Zentrix.Games;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Hidden.Tours;

/// <summary>Promises a reward for the first games, pays it, and shows what it is good for.</summary>
/// <param name="group">Which quests are tried out with this player.</param>
sealed class DailyQuest(Session session, RewardFlights flights, WithdrawalTutorial withdrawal, TourWays ways, string group)
{
    const string DAILY_QUEST_FIRST_STEPS_SHOWN = "DAILY_QUEST_FIRST_STEPS_SHOWN";
    const uint OLD_USERS_THRESHOLD_GAMES_COUNT = 3;
    const uint REWARD_REQUIRED_GAMES_COUNT = 3;

    readonly Wish _claim = new();

    /// <summary>Does what is next: the promise, the reward, or the tour that follows it.</summary>
    public async Task ShowAsync()
    {
        var state = await session.AskAsync(() => session.Server.AskAsync<DailyQuestStateResponseData>("daily-quest/get-state", new { abgroup = group }));
        if (state is null || state.is_completed) return;
        var reward = RewardItem.Read(state.reward);
        var (isPromised, gamesCount) = (session.Storage.Load(DAILY_QUEST_FIRST_STEPS_SHOWN, false), session.Player.GamesCount.Value);
        if (state.is_claimed) await CompleteAsync();
        else if (isPromised && gamesCount >= REWARD_REQUIRED_GAMES_COUNT) await ClaimAsync(reward);
        // The quest is for beginners.
        else if (!isPromised && gamesCount <= OLD_USERS_THRESHOLD_GAMES_COUNT) await PromiseAsync(reward);
    }

    async Task PromiseAsync(RewardItem reward)
    {
        session.Analytics.DailyQuestFirst();
        var isPlaying = await session.Open(new DailyQuestScreen(reward, "DailyQuest.Reward", "Universal.Play")).Answer;
        session.Storage.Save(DAILY_QUEST_FIRST_STEPS_SHOWN, true);
        if (isPlaying) ways.ShowTournaments(GameType.Blocks);
    }

    async Task ClaimAsync(RewardItem reward)
    {
        var answer = await session.AskAsync(() => session.Server.AskAsync<DailyQuestClaimResponseData>("daily-quest/claim", wish: _claim));
        if (answer is null) return;
        session.Analytics.DailyQuestReward();
        var screen = session.Open(new DailyQuestScreen(reward, "DailyQuest.YourReward", "Universal.Continue"));
        await flights.ReceiveAsync(answer.balance, _claim, [reward], [screen.Picture], "daily_quest");
        await screen.Closed;
        await CompleteAsync();
    }

    async Task CompleteAsync()
    {
        if (await session.AskAsync(() => session.Server.AskAsync("daily-quest/complete"))) await withdrawal.StartAsync();
    }
}

sealed record DailyQuestStateResponseData(bool is_claimed, bool is_completed, RewardItemResponseData reward);

sealed record DailyQuestClaimResponseData(BalanceServerData? balance);
