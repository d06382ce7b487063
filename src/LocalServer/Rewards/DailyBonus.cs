using LocalServer.Core;
using LocalServer.Money;

namespace LocalServer.Rewards;

/// <summary>A daily reward that grows over seven days, then starts again. A missed day doesn't reset it.</summary>
static class DailyBonus
{
    static readonly Reward[][] Days =
    [
        [Reward.Gems(50)],
        [Reward.Experience(percent: 20)],
        [Reward.Gems(75)],
        [Reward.Cash(cents: 20)],
        [Reward.Gems(100)],
        [Reward.Experience(percent: 40)],
        [Reward.Gems(200), Reward.Cash(cents: 50), Reward.Experience(percent: 50)],
    ];

    public static void AddTo(Api api)
    {
        api.AddMigrations("daily_bonus", """
            create table if not exists daily_bonus (
                player text primary key references players on delete cascade,
                day integer not null,
                next_claim integer not null
            ) without rowid
            """);
        api.Post("daily-bonus/get-state", State);
        api.Post("daily-bonus/claim", Claim);
    }

    static object State(Call call)
    {
        var (today, nextClaim) = Of(call);
        return new
        {
            NextClaimDate = nextClaim,
            CurrentDayIndex = today,
            // The client doesn't show the bonus before the first game.
            StartGamesCount = 1,
            Rewards = Days.Select((items, day) => new { IsClaimed = day < today, RegisterRequired = false, DayIndex = day, Items = items }),
        };
    }

    static object Claim(Call call)
    {
        var (today, nextClaim) = Of(call);
        if (nextClaim > call.Now)
            throw new Refusal("bonus_not_open", "The next bonus opens tomorrow.");
        nextClaim = Calendar.StartOfDay(call.Now) + Calendar.Day;
        call.Data.Run($"insert or replace into daily_bonus values ({call.Player}, {(today + 1) % Days.Length}, {nextClaim})");
        Reward.Give(call, Days[today], "daily bonus");
        return new { NextClaimDate = nextClaim, Balance = Wallet.Balance(call) };
    }

    static (int Today, long NextClaim) Of(Call call) =>
        call.Data.Rows($"select day, next_claim from daily_bonus where player = {call.Player}",
            row => (row.GetInt32(0), call.ClampDueTime(row.GetInt64(1), Calendar.Day))).FirstOrDefault((0, Calendar.StartOfDay(call.Now)));
}
