using System.Collections.Concurrent;
using LocalServer.Core;
using LocalServer.Money;

namespace LocalServer.Competitions;

/// <summary>Ranks all players of a period, the rivals among them, and pays its prizes.</summary>
static class Leaderboards
{
    const int RivalsOnBoard = 60;
    const int PeriodsShown = 30;

    // What a client can read.
    const long MostShown = uint.MaxValue;

    static readonly long[] UsualMedals = [1, 1, 1, 3, 5, 6, 10, 15, 30];

    /// <summary>Nobody takes part for nothing.</summary>
    static readonly Prize OfOthers = new(int.MaxValue, Gems: 10);

    static readonly Prize[] DailyPrizes =
        [new(1, Gems: 300), new(2, Gems: 200), new(3, Gems: 120), new(10, Gems: 60), new(25, Gems: 20), OfOthers];
    static readonly Prize[] MedalPrizes =
        [new(1, Gems: 1500), new(2, Gems: 900), new(3, Gems: 600), new(10, Gems: 250), new(25, Gems: 100), OfOthers];
    static readonly Prize[] CashPrizes =
        [new(1, Cents: 10_00), new(2, Cents: 6_00), new(3, Cents: 3_00), new(10, Cents: 1_00), OfOthers];

    static readonly Leaderboard[] All =
    [
        new("daily-best", "Score of the Day", "Your best free or gem game today counts.", League.Gems)
        {
            BestScore = true,
            Prizes = DailyPrizes,
        },
        new("weekly-medals", "Medal Race", "Win medals in free and gem tournaments.", League.Gems)
        {
            Medals = true,
            Weekly = true,
            Prizes = MedalPrizes,
        },
        new("weekly-cash", "Crown League", "Every game with a cash entry adds points.", League.Cash)
        {
            Weekly = true,
            Prizes = CashPrizes,
        },

        new("match3-daily-best", "Match of the Day", "Your best free or gem game today counts.", League.Gems)
        {
            Game = Games.Match3,
            BestScore = true,
            Prizes = DailyPrizes,
        },
        new("match3-weekly-medals", "Rainbow Race", "Win medals in free and gem tournaments.", League.Gems)
        {
            Game = Games.Match3,
            Medals = true,
            Weekly = true,
            Prizes = MedalPrizes,
        },
        new("match3-weekly-cash", "Ruby League", "Every game with a cash entry adds points.", League.Cash)
        {
            Game = Games.Match3,
            Weekly = true,
            Prizes = CashPrizes,
        },
    ];

    // How players came out of periods that are over. Clients ask for all of them every few minutes, and one alone takes long.
    static readonly ConcurrentDictionary<(string Player, string Board, long Start), Standing?> Ended = [];

    public static void AddTo(Api api)
    {
        api.Tables("""
            create table if not exists leaderboard_claims (
                player text not null references players on delete cascade,
                leaderboard text not null,
                start integer not null,
                primary key (player, leaderboard, start)
            ) without rowid;
            create table if not exists first_scores (
                player text not null references players on delete cascade,
                game text not null,
                score integer not null,
                played integer not null
            );
            create index if not exists first_scores_by_player on first_scores (player, game);
            create index if not exists first_scores_by_end on first_scores (game, played, player, score);

            -- Scores count from the end of the game, medals from when the room has closed. The very first game is a free one, too.
            create temp view counted_games as
            select number, player, game, league, 0 as is_medals, score as points, played as at from passes where score > 0
            union all
            select number, player, game, league, 1, medals, room_closes from passes
            union all
            select 0, player, game, 'Gems', 0, score, played from first_scores where score > 0
            """);
        api.Post("leaderboard/list", List);
        api.Post("leaderboard/result", Results);
        api.Post("leaderboard/rating", Rating);
        api.Post("leaderboard/claim", Claim);
    }

    /// <summary>Lets a game count that was played before all tournaments.</summary>
    public static void CountFirst(Call call, Game game, uint score) =>
        call.Data.Run($"insert into first_scores values ({call.Player}, {game.Id}, {score}, {call.Now})");

    static object List(Call call)
    {
        // Clients add up the prizes of all places: those who have left for good would make a promise of thousands of gems.
        var places = RivalsOnBoard
            + call.Data.Value<int>($"select count(*) from players where max(created, last_seen) > {call.Now - Calendar.Week}");
        return All.Select(board => new
        {
            board.Id,
            board.Name,
            board.Description,
            Image = "",
            SubType = board.League == League.Gems ? "soft" : "hard",
            Rewards = board.Prizes.Select(prize => new
            {
                LowPlace = Math.Min(prize.LastPlace, places) - 1,
                Token = prize.Cents / 100m,
                Ticket = prize.Gems,
            }),
            GameTypes = new[] { board.Game.Scene },
            Type = board.Medals ? "medal" : "normal",
            board.BestScore,
            State = "active",
            StartUnixTime = board.StartOf(call.Now),
            EndUnixTime = board.StartOf(call.Now) + board.Length,
        });
    }

    /// <summary>The running period, and the earlier ones that the player took part in.</summary>
    static object Results(Call call)
    {
        var board = Of(call);
        var claimed = call.Data.Rows($"select start from leaderboard_claims where player = {call.Player} and leaderboard = {board.Id}",
            row => row.GetInt64(0));
        // The plus keeps SQLite from looking through everybody's games for the player's.
        var played = call.Data.Rows($"""
            select at from counted_games
            where player = {call.Player} and +game = {board.Game.Id} and +league = {board.League} and is_medals = {board.Medals}
                and at <= {call.Now}
            """, row => board.StartOf(row.GetInt64(0)));
        var periods = played.OrderDescending().Prepend(board.StartOf(call.Now)).Distinct().Take(PeriodsShown);
        return periods.Skip((int)call.Number("skip")).Take((int)call.Number("cnt")).Select(start =>
        {
            var own = start + board.Length > call.Now ? OwnIn(call, board, start)
                : Ended.GetOrAdd((call.Player, board.Id, start), _ => OwnIn(call, board, start));
            var prize = own is null ? null : Prize.Of(own.Place, board.Prizes);
            return new
            {
                StartUnixTime = start,
                EndUnixTime = start + board.Length,
                Score = own?.Score ?? 0,
                Place = own?.Place ?? 0,
                TryCount = own?.Games ?? 0,
                Rwd = prize is null ? null : new { Token = prize.Cents / 100m, Ticket = prize.Gems },
                State = start + board.Length > call.Now ? "progress" : claimed.Contains(start) ? "claimed" : "ranged",
                MyData = own is not null,
            };
        });
    }

    static object Rating(Call call)
    {
        var (from, to) = (call.Number("from_place"), call.Number("to_place"));
        return Standings(call, Of(call), call.Number("start_unix_time")).Skip((int)from).Take((int)Math.Max(0L, (long)to - from))
            .Select(row => new { ProfId = row.Id, row.Name, AvatarImage = row.Avatar, row.Score });
    }

    static object Claim(Call call)
    {
        var board = Of(call);
        var start = board.StartOf(call.Number("start_unix_time"));
        if (OwnIn(call, board, start) is not { } own || start + board.Length > call.Now
            || call.Data.Run($"insert or ignore into leaderboard_claims values ({call.Player}, {board.Id}, {start})") == 0)
            throw new Refusal("prize_not_open", "This prize is not open, or it was claimed before.");
        var prize = Prize.Of(own.Place, board.Prizes);
        Prize.Pay(call, prize.Cents, prize.Gems, "leaderboard", $"{board.Id} {start}");
        return new { Balance = Wallet.Balance(call) };
    }

    static Leaderboard Of(Call call)
    {
        var id = call.Text("lb_id");
        return All.FirstOrDefault(board => board.Id == id) ?? throw new Refusal("leaderboard_unknown", "There is no such leaderboard.");
    }

    static Standing? OwnIn(Call call, Leaderboard board, long start) =>
        Standings(call, board, start).FirstOrDefault(row => row.Id == call.Player);

    /// <summary>The ranking of a period as it is now, or as it ended.</summary>
    static IEnumerable<Standing> Standings(Call call, Leaderboard board, long start) =>
        PlayersIn(call, board, start).Concat(RivalsIn(call, board, start))
            .OrderByDescending(row => row.Score)
            .Select((row, index) => row with { Place = index + 1 });

    static List<Standing> PlayersIn(Call call, Leaderboard board, long start) => call.Data.Rows($"""
        with totals as (
            select player, iif({board.BestScore}, max(points), sum(points)) as score, count(*) as games, min(number) as first
            from counted_games
            where game = {board.Game.Id} and league = {board.League} and is_medals = {board.Medals}
                and at >= {start} and at < {start + board.Length} and at <= {call.Now}
            group by player
        )
        select player, name, avatar, score, games from totals join players on players.id = player order by first
        """,
        row => new Standing(row.GetString(0), row.GetString(1), row.GetString(2), Math.Min(MostShown, row.GetInt64(3)), row.GetInt32(4)));

    static IEnumerable<Standing> RivalsIn(Call call, Leaderboard board, long start)
    {
        var luck = call.Luck($"{board.Id} {start}");
        foreach (var rival in Rivals.Shuffled(luck).Take(RivalsOnBoard))
        {
            var scores = new List<long>();
            for (var games = luck.Next(1, board.Weekly ? 25 : 8); games > 0; games--)
            {
                var points = board.Medals ? luck.GetItems(UsualMedals, 1)[0] : rival.Play(board.Game, board.Game.TypicalScore, luck);
                if (start + luck.NextInt64(board.Length) <= call.Now)
                    scores.Add(points);
            }
            if (scores.Sum() == 0)
                continue;
            var score = board.BestScore ? scores.Max() : scores.Sum();
            yield return new(rival.Id, rival.Name, rival.Avatar, Math.Min(MostShown, score), scores.Count);
        }
    }

    /// <param name="Games">How many of them count.</param>
    sealed record Standing(string Id, string Name, string Avatar, long Score, int Games)
    {
        public int Place { get; init; }
    }
}
