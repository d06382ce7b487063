using LocalServer.Core;

namespace LocalServer.Competitions;

/// <summary>
/// A player's profit or loss in each cash tournament, in units of the first prize. It determines the rivals' difficulty, so losing on
/// purpose costs more than easier rivals bring back.
/// </summary>
static class Winnings
{
    public const double GainPerRefund = 0.03;

    public static void AddTo(Api api) => api.AddMigrations("winnings", """
        create table if not exists winnings (
            player text not null references players on delete cascade,
            tournament text not null,
            balance real not null,
            primary key (player, tournament)
        ) without rowid
        """);

    public static double Of(Call call, Tournament tournament) =>
        call.Data.Value<double>($"select balance from winnings where player = {call.Player} and tournament = {tournament.Id}");

    public static void Add(Call call, Tournament tournament, Prize prize)
    {
        if (tournament.FirstPrizeCents > 0)
            call.Data.Run($"insert or replace into winnings values ({call.Player}, {tournament.Id}, {After(Of(call, tournament), tournament, prize)})");
    }

    /// <summary>
    /// Each refunded game raises the balance slightly, to offset the advantage of abandoning bad games. This also applies after a crash.
    /// </summary>
    public static void AddRefunded(Call call, string pass) => call.Data.Run($"""
        insert into winnings select player, tournament, {GainPerRefund} from passes where id = {pass}
        on conflict do update set balance = balance + {GainPerRefund}
        """);

    /// <summary>The balance after a game. Older games lose weight, so that a long losing streak is forgotten after a few wins.</summary>
    public static double After(double before, Tournament tournament, Prize prize)
    {
        var average = Enumerable.Range(1, tournament.RoomSize).Average(place => Prize.Of(place, tournament.Prizes).Cents);
        return Math.Max(-6, 0.99 * before + (prize.Cents - average) / tournament.FirstPrizeCents);
    }
}
