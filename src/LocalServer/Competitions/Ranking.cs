using System.Collections.Concurrent;
using LocalServer.Core;

namespace LocalServer.Competitions;

/// <summary>Calculates the ranking of a leaderboard period, from players and simulated rivals.</summary>
static class Ranking
{
    const int RivalsOnBoard = 60;

    // The client reads scores as uint.
    const long MaxShownScore = uint.MaxValue;

    static readonly long[] TypicalMedals = [1, 1, 1, 3, 5, 6, 10, 15, 30];

    // Cache of the players' results in past periods: clients request all of them every few minutes, and each is slow to calculate. The key
    // contains ClockSetBacks, so setting the clock back invalidates it.
    static readonly ConcurrentDictionary<(string Player, string Board, long Start, int ClockSetBacks), Standing?> PastResults = [];

    public static void AddTo(Api api)
    {
        api.AddMigrations("first_scores", """
            create table if not exists first_scores (
                player text not null references players on delete cascade,
                game text not null,
                score integer not null,
                played integer not null
            );
            create index if not exists first_scores_by_player on first_scores (player, game);
            create index if not exists first_scores_by_end on first_scores (game, played, player, score);
            create table if not exists first_rivals (
                player text not null references players on delete cascade,
                game text not null,
                rival integer not null,
                score integer not null,
                played integer not null
            );
            create index if not exists first_rivals_by_player on first_rivals (player);
            create index if not exists first_rivals_by_end on first_rivals (game, played, rival, score)
            """);
        api.OnOpen(database => database.RunScript("""
            -- Scores count from the end of the game, medals from when the room has closed. Onboarding games count like free ones.
            create temp view counted_games as
            select number, player, game, league, 0 as is_medals, score as points, played as at from passes where score > 0
            union all
            select number, player, game, league, 1, medals, room_closes from passes
            union all
            select 0, player, game, 'Gems', 0, score, played from first_scores where score > 0;

            -- The rivals' scores that players have seen, and since when.
            create temp view met_rivals as
            select rival, game, league, room_rivals.score as score, played, max(played, joins) as at from passes join room_rivals on pass = id
            union all
            select rival, game, 'Gems', score, played, played from first_rivals
            """));
    }

    /// <summary>Adds an onboarding game and its rivals' scores to the leaderboards.</summary>
    public static void AddOnboardingGame(Call call, Game game, uint score, IEnumerable<(Rival Rival, long Score)> rivalScores)
    {
        call.Data.Run($"insert into first_scores values ({call.Player}, {game.Id}, {score}, {call.Now})");
        foreach (var (rival, rivalScore) in rivalScores)
            call.Data.Run($"insert into first_rivals values ({call.Player}, {game.Id}, {rival.Number}, {rivalScore}, {call.Now})");
    }

    /// <summary>
    /// Number of places with a prize. Players who were inactive for a week don't count: clients show the sum of all prizes, which would be
    /// thousands of gems too high.
    /// </summary>
    public static int CountPlaces(Call call) =>
        RivalsOnBoard + call.Data.Value<int>($"select count(*) from players where max(created, last_seen) > {call.Now - Calendar.Week}");

    /// <summary>The start of each period that the player took part in, once for each game.</summary>
    // The unary plus makes SQLite use the index by player instead of the one by game.
    public static List<long> PeriodsOfPlayer(Call call, Leaderboard board) => call.Data.Rows($"""
        select at from counted_games
        where player = {call.Player} and +game = {board.Game.Id} and +league = {board.League} and is_medals = {board.CountsMedals}
            and at <= {call.Now}
        """, row => board.StartOf(row.GetInt64(0)));

    /// <summary>The player's result in a period; null if they didn't take part.</summary>
    public static Standing? FindPlayer(Call call, Leaderboard board, long start)
    {
        var key = (call.Player, board.Id, start, call.ClockSetBacks);
        return start + board.Length <= call.Now ? PastResults.GetOrAdd(key, _ => Find()) : Find();

        Standing? Find() => Of(call, board, start).FirstOrDefault(row => row.Id == call.Player);
    }

    /// <summary>The whole ranking of a period.</summary>
    public static IEnumerable<Standing> Of(Call call, Leaderboard board, long start) =>
        FindPlayers(call, board, start).Concat(PlayRivals(call, board, start))
            .OrderByDescending(row => row.Score)
            .Select((row, index) => row with { Place = index + 1 });

    static List<Standing> FindPlayers(Call call, Leaderboard board, long start) => call.Data.Rows($"""
        with totals as (
            select player, iif({board.BestScore}, max(points), sum(points)) as score, count(*) as games, min(number) as first
            from counted_games
            where game = {board.Game.Id} and league = {board.League} and is_medals = {board.CountsMedals}
                and at >= {start} and at < {start + board.Length} and at <= {call.Now}
            group by player
        )
        select player, name, avatar, score, games from totals join players on players.id = player order by first
        """,
        row => new Standing(row.GetString(0), row.GetString(1), row.GetString(2), Math.Min(MaxShownScore, row.GetInt64(3)), row.GetInt32(4)));

    /// <summary>The rivals of a period, and the random generator for their scores.</summary>
    public static (IEnumerable<Rival> Rivals, Random Random) DrawRivals(Call call, Leaderboard board, long start)
    {
        var random = call.SeededRandom($"{board.Id} {start}");
        return (Rivals.Shuffled(random).Take(RivalsOnBoard), random);
    }

    /// <summary>Simulates the rivals' games over the period. Deterministic.</summary>
    static IEnumerable<Standing> PlayRivals(Call call, Leaderboard board, long start)
    {
        var (rivals, random) = DrawRivals(call, board, start);
        var shownScores = board.BestScore ? FindShownScores(call, board, start) : [];
        foreach (var rival in rivals)
        {
            var (games, score) = (0, 0L);
            for (var remaining = random.Next(1, board.Weekly ? 25 : 8); remaining > 0; remaining--)
            {
                var points = board.CountsMedals ? random.GetItems(TypicalMedals, 1)[0] : rival.Play(board.Game, board.Game.TypicalScore, random);
                if (start + random.NextInt64(board.Length) <= call.Now)
                    Count(points);
            }
            if (shownScores.TryGetValue(rival.Number, out var shown))
                Count(shown);
            if (score > 0)
                yield return new(rival.Id, rival.Name, rival.Avatar, Math.Min(MaxShownScore, score), games);

            void Count(long points)
            {
                games++;
                score = board.BestScore ? Math.Max(score, points) : score + points;
            }
        }
    }

    /// <summary>The rivals' best scores that any player has seen. The ranking is the same for everyone, and must not show lower ones.</summary>
    // The condition on "played" follows from the one on "at", but lets SQLite use an index.
    static Dictionary<int, long> FindShownScores(Call call, Leaderboard board, long start) => call.Data.Rows($"""
        select rival, max(score) from met_rivals
        where game = {board.Game.Id} and league = {board.League} and played >= {start - Rivals.MaxWaitSeconds} and played < {start + board.Length}
            and at >= {start} and at < {start + board.Length} and at <= {call.Now}
        group by rival
        """, row => (Rival: row.GetInt32(0), Score: row.GetInt64(1))).ToDictionary();
}
