using LocalServer.Accounts;
using LocalServer.Core;
using LocalServer.Money;

namespace LocalServer.Rewards;

/// <summary>A one-time reward for the player's first games, despite its name in the API.</summary>
static class DailyQuest
{
    const int GamesNeeded = 3;

    static readonly Reward Reward = Reward.Cash(cents: 1_00);

    public static void AddTo(Api api)
    {
        api.AddMigrations("daily_quests", """
            create table if not exists daily_quests (
                player text primary key references players on delete cascade,
                completed integer not null default 0
            ) without rowid
            """);
        api.Post("daily-quest/get-state", State);
        api.Post("daily-quest/claim", Claim);
        api.Post("daily-quest/complete", Complete);
    }

    static object State(Call call)
    {
        var quest = call.Data.Value<long?>($"select completed from daily_quests where player = {call.Player}");
        return new { IsClaimed = quest is not null, IsCompleted = quest == 1, Reward };
    }

    static object Claim(Call call)
    {
        if (Profile.GamesPlayed(call) < GamesNeeded)
            throw new Refusal("quest_not_done", $"This quest takes {GamesNeeded} games.");
        if (call.Data.Run($"insert or ignore into daily_quests (player) values ({call.Player})") == 0)
            throw new Refusal("quest_claimed", "This reward was claimed before.");
        Reward.Give(call, [Reward], "daily quest");
        return new { Balance = Wallet.Balance(call) };
    }

    /// <summary>Called when the player has seen how to use the reward.</summary>
    static void Complete(Call call)
    {
        if (call.Data.Run($"update daily_quests set completed = 1 where player = {call.Player}") == 0)
            throw new Refusal("quest_not_claimed", "The reward of this quest was not claimed yet.");
    }
}
