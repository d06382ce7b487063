using LocalServer.Core;
using LocalServer.Money;

namespace LocalServer.Competitions;

/// <summary>The daily and weekly leaderboards, and their prizes.</summary>
static class Leaderboards
{
    const int PeriodsShown = 30;

    /// <summary>For all other places, so that every participant wins something.</summary>
    static readonly Prize ConsolationPrize = new(int.MaxValue, Gems: 10);

    static readonly Prize[] DailyPrizes =
        [new(1, Gems: 300), new(2, Gems: 200), new(3, Gems: 120), new(10, Gems: 60), new(25, Gems: 20), ConsolationPrize];
    static readonly Prize[] MedalPrizes =
        [new(1, Gems: 1500), new(2, Gems: 900), new(3, Gems: 600), new(10, Gems: 250), new(25, Gems: 100), ConsolationPrize];
    static readonly Prize[] CashPrizes =
        [new(1, Cents: 10_00), new(2, Cents: 6_00), new(3, Cents: 3_00), new(10, Cents: 1_00), ConsolationPrize];

    static readonly Leaderboard[] All =
    [
        new("daily-best", "Score of the Day", "Your best free or gem game today counts.", League.Gems)
        {
            BestScore = true,
            Prizes = DailyPrizes,
        },
        new("weekly-medals", "Medal Race", "Win medals in free and gem tournaments.", League.Gems)
        {
            CountsMedals = true,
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
            CountsMedals = true,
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

    public static void AddTo(Api api)
    {
        api.AddMigrations("leaderboard_claims", """
            create table if not exists leaderboard_claims (
                player text not null references players on delete cascade,
                leaderboard text not null,
                start integer not null,
                primary key (player, leaderboard, start)
            ) without rowid
            """);
        api.Post("leaderboard/list", List);
        api.Post("leaderboard/result", Results);
        api.Post("leaderboard/rating", Rating);
        api.Post("leaderboard/claim", Claim);
    }

    /// <summary>The rivals on today's best-score leaderboards.</summary>
    public static IEnumerable<Rival> RivalsOfDay(Call call, Game game) =>
        All.Where(board => board.BestScore && board.Game == game)
            .SelectMany(board => Ranking.DrawRivals(call, board, board.StartOf(call.Now)).Rivals);

    static object List(Call call)
    {
        var places = Ranking.CountPlaces(call);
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
            GameTypes = new[] { board.Game.ClientGameType },
            Type = board.CountsMedals ? "medal" : "normal",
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
        // Deletes claims for the current period, which can only come from a clock that was ahead. All other claims stay, in case the clock
        // is behind now.
        call.Data.Run($"""
            delete from leaderboard_claims where player = {call.Player} and leaderboard = {board.Id} and start = {board.StartOf(call.Now)}
            """);
        var claimed = call.Data.Rows($"select start from leaderboard_claims where player = {call.Player} and leaderboard = {board.Id}",
            row => row.GetInt64(0));
        var periods = Ranking.PeriodsOfPlayer(call, board).OrderDescending().Prepend(board.StartOf(call.Now)).Distinct().Take(PeriodsShown);
        return periods.Skip((int)call.Number("skip")).Take((int)call.Number("cnt")).Select(start =>
        {
            var own = Ranking.FindPlayer(call, board, start);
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
        return Ranking.Of(call, Of(call), call.Number("start_unix_time")).Skip((int)from).Take((int)Math.Max(0L, (long)to - from))
            .Select(row => new { ProfId = row.Id, row.Name, AvatarImage = row.Avatar, row.Score });
    }

    static object Claim(Call call)
    {
        var board = Of(call);
        var start = board.StartOf(call.Number("start_unix_time"));
        if (Ranking.FindPlayer(call, board, start) is not { } own || start + board.Length > call.Now
            || call.Data.Run($"insert or ignore into leaderboard_claims values ({call.Player}, {board.Id}, {start})") == 0)
            throw new Refusal("prize_not_open", "This prize is not open, or it was claimed before.");
        var prize = Prize.Of(own.Place, board.Prizes);
        var subject = $"{board.Id} {start}";
        Prize.Pay(call, Unpaid(Currency.Cash, prize.Cents), Unpaid(Currency.Gems, prize.Gems), "leaderboard", subject);
        return new { Balance = Wallet.Balance(call) };

        // A clock that was ahead may have ended the period early and paid another prize: pay only the difference.
        long Unpaid(Currency currency, long amount) => Math.Max(0, amount - Wallet.GivenFor(call, currency, subject));
    }

    static Leaderboard Of(Call call)
    {
        var id = call.Text("lb_id");
        return All.FirstOrDefault(board => board.Id == id) ?? throw new Refusal("leaderboard_unknown", "There is no such leaderboard.");
    }
}
