using LocalServer.Accounts;
using LocalServer.Core;

namespace LocalServer.Competitions;

/// <summary>Simulated rivals, because a player may be alone on this server.</summary>
static class Rivals
{
    const int Count = 400;
    const int RecentRivals = 200;

    /// <summary>Maximum time in seconds from the end of a game until its room is full.</summary>
    public const long MaxWaitSeconds = 100;

    public static readonly Rival[] All = Invent();

    /// <summary>Fills the room after a game: some rivals joined earlier, others join within the next two minutes.</summary>
    public static List<RoomRival> FillRoom(Call call, Pass pass, Tournament tournament)
    {
        var random = call.SeededRandom($"room {pass.Number}");
        var scores = ScoresUntil(call, pass, tournament.Game);
        var difficulty = tournament.FirstPrizeCents > 0
            ? RivalDifficulty.ForCash(tournament.Game, Winnings.Of(call, tournament)) : RivalDifficulty.ForGems(tournament.Game, scores);
        var rivalScores = new RivalScores(tournament.Game, tournament.RoomSize, scores, difficulty);
        // A player's first game shows its result and prize immediately.
        var wait = Passes.GamesPlayed(call) == 1 ? 0 : random.NextInt64(MaxWaitSeconds / 2, MaxWaitSeconds);
        return [.. FindCandidates(call, tournament.Game, random).Take(tournament.RoomSize - 1).Select(rival => new RoomRival(
            rival.Number,
            Score: rivalScores.Play(rival, random),
            Free: tournament.FreeEvery is not null && (tournament.Prices is [] || random.Next(3) > 0),
            Joins: call.Now + random.NextInt64(-2 * MaxWaitSeconds, wait + 1)))];
    }

    public static Rival[] Shuffled(Random random)
    {
        var all = All.ToArray();
        random.Shuffle(all);
        return all;
    }

    /// <summary>
    /// Excludes rivals from the player's latest rooms, and duplicate avatars. Rivals on today's leaderboard come first, because players
    /// look for them there.
    /// </summary>
    static IEnumerable<Rival> FindCandidates(Call call, Game game, Random random)
    {
        // The unary plus makes SQLite read the latest passes first, instead of sorting all passes of the player.
        var known = call.Data.Rows($"""
            select rival from room_rivals join passes on passes.id = pass where +player = {call.Player}
            order by number desc limit {RecentRivals}
            """, row => row.GetInt32(0)).ToHashSet();
        var own = call.Data.Value<string>($"select avatar from players where id = {call.Player}");
        var ranked = Leaderboards.RivalsOfDay(call, game).ToHashSet();
        return Shuffled(random).Where(rival => rival.Avatar != own && !known.Contains(rival.Number))
            .OrderByDescending(ranked.Contains).DistinctBy(rival => rival.Avatar);
    }

    /// <summary>All scores of the player in this game type, including this game. Scores of the onboarding are stored separately.</summary>
    // The unary plus makes SQLite use the index by player.
    static List<long> ScoresUntil(Call call, Pass pass, Game game) => call.Data.Rows($"""
        select 0 as number, score from first_scores where player = {call.Player} and game = {game.Id}
        union all
        select number, score from passes
        where player = {call.Player} and +game = {game.Id} and number <= {pass.Number} and score is not null
        order by number
        """, row => row.GetInt64(1));

    static Rival[] Invent()
    {
        var random = new Random(1);
        return [.. RivalNames.Invent(Count, random).Select((name, number) =>
            new Rival(number, name, random.GetItems(Avatars.All, 1)[0], Skill: Rival.RandomFactor(0.2, random)))];
    }
}
