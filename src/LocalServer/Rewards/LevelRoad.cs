using LocalServer.Accounts;
using LocalServer.Core;
using LocalServer.Money;

namespace LocalServer.Rewards;

/// <summary>The player's levels: every game brings experience, and each complete level pays its rewards once.</summary>
static class LevelRoad
{
    const int ExperiencePerGame = 20;

    static readonly Level[] Levels = [.. Enumerable.Range(1, 50).Select(number => new Level(number))];

    public static void AddTo(Api api)
    {
        // Experience from games isn't stored but calculated from their number, including games from before levels existed.
        api.AddMigrations("levels", """
            create table if not exists levels (
                player text primary key references players on delete cascade,
                gained integer not null default 0,
                claimed integer not null default 0
            ) without rowid
            """);
        api.Post("trophy-road/info", call => Progress(call, withLevels: true));
        api.Post("trophy-road/claim/v2", Claim);
    }

    public static int LevelsCompleted(Call call) => Position(call).Completed;

    /// <summary>Adds a percentage of the current level. What exceeds the level carries over as a percentage of the next one.</summary>
    public static void Gain(Call call, double percent)
    {
        var gained = 0L;
        for (var (completed, experience) = Position(call); percent > 0 && completed < Levels.Length; completed++, experience = 0)
        {
            var needed = Levels[completed].Experience;
            var missing = (needed - experience) * 100.0 / needed;
            gained += percent < missing ? (long)(percent * needed / 100) : needed - experience;
            percent -= missing;
        }
        call.Data.Run($"""
            insert into levels (player, gained) values ({call.Player}, {gained})
            on conflict do update set gained = gained + excluded.gained
            """);
    }

    /// <summary>The player's progress. The levels themselves never change, so most responses omit them.</summary>
    public static object Progress(Call call, bool withLevels = false)
    {
        var (completed, experience) = Position(call);
        var claimed = Claimed(call);
        return new
        {
            CurrentLevelExperience = experience,
            CurrentLevel = completed,
            ClaimedLevel = claimed,
            Levels = withLevels ? Levels.Select(level => new
            {
                Level = level.Number,
                level.IsSecret,
                IsClaimed = level.Number <= claimed,
                level.Experience,
                level.Rewards,
            }) : null,
            Balance = Wallet.Balance(call),
        };
    }

    static object Claim(Call call)
    {
        var claimed = Claimed(call);
        if (claimed >= LevelsCompleted(call))
            throw new Refusal("level_incomplete", "The next level is not complete yet.");
        call.Data.Run($"""
            insert into levels (player, claimed) values ({call.Player}, 1)
            on conflict do update set claimed = claimed + 1
            """);
        Reward.Give(call, Levels[claimed].Rewards, "level", $"level {claimed + 1}");
        return new { Balance = Wallet.Balance(call) };
    }

    static int Claimed(Call call) => (int)call.Data.Value<long>($"select claimed from levels where player = {call.Player}");

    /// <summary>Number of completed levels, and the experience in the current one.</summary>
    static (int Completed, long Experience) Position(Call call)
    {
        var experience = ExperiencePerGame * Profile.GamesPlayed(call)
            + call.Data.Value<long>($"select gained from levels where player = {call.Player}");
        foreach (var level in Levels)
        {
            if (experience < level.Experience)
                return (level.Number - 1, experience);
            experience -= level.Experience;
        }
        return (Levels.Length, Levels[^1].Experience);
    }
}
