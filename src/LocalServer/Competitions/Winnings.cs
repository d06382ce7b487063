using LocalServer.Core;

namespace LocalServer.Competitions;

/// <summary>
/// What a player has won or lost in each tournament for cash, counted in first prizes. Rivals there get better with it, so a cent
/// won now costs less than a cent later, and no way of holding back pays.
/// </summary>
static class Winnings
{
    public const double Forgiven = 0.03;

    public static void AddTo(Api api) => api.Tables("""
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
        if (tournament.Cents > 0)
            call.Data.Run($"insert or replace into winnings values ({call.Player}, {tournament.Id}, {After(Of(call, tournament), tournament, prize)})");
    }

    /// <summary>
    /// Whoever breaks off bad games for nothing wins more of the others, and this takes just that away again: whose program has failed
    /// pays for it, too.
    /// </summary>
    public static void AddForgiven(Call call, string pass) => call.Data.Run($"""
        insert into winnings select player, tournament, {Forgiven} from passes where id = {pass}
        on conflict do update set balance = balance + {Forgiven}
        """);

    /// <summary>Old games weigh less and less. Whoever has lost for long meets usual rivals again after a few wins.</summary>
    public static double After(double before, Tournament tournament, Prize prize)
    {
        var average = Enumerable.Range(1, tournament.RoomSize).Average(place => Prize.Of(place, tournament.Prizes).Cents);
        return Math.Max(-6, 0.99 * before + (prize.Cents - average) / tournament.Cents);
    }
}
