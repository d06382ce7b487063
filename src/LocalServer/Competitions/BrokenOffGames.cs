using LocalServer.Core;
using LocalServer.Money;

namespace LocalServer.Competitions;

/// <summary>
/// Ends games that were entered and not finished. The first ones of a day cost nothing, for a program can fail anybody;
/// later ones count with 0 points, or players would hand in only their good games. What the client couldn't even open is no game
/// broken off, as long as it doesn't say so too often.
/// </summary>
static class BrokenOffGames
{
    const int FreeADay = 2;
    const int UnplayedADay = 10;

    public static void AddTo(Api api)
    {
        api.Tables("""
            create table if not exists forgiven_games (
                player text not null references players on delete cascade,
                unplayed integer not null,
                at integer not null
            );
            create index if not exists forgiven_games_by_player on forgiven_games (player, unplayed, at);
            -- What earlier versions counted them in.
            drop table if exists broken_off_games;
            drop table if exists unplayed_games
            """);
        api.Post("multipass-tournament/stop", Stop);
    }

    /// <summary>How many more games the player can break off today without a loss.</summary>
    public static long FreeLeft(Call call) => Left(call, unplayed: false);

    /// <summary>Ends the game that was entered with the key of the call, or else the one that another device has left open.</summary>
    static object? Stop(Call call)
    {
        var isUnplayed = call.Flag("unplayed");
        if (Passes.EnteredBy(call) is not { } entered)
        {
            Passes.VoidKey(call);
            // An entry that never arrived is no reason to end a game elsewhere.
            return !isUnplayed && Passes.Open(call) is [.., var left] ? End(call, left) : null;
        }
        if (Passes.Find(call) is { } pass)
            return End(call, pass);
        if (Passes.FindWasted(call, entered) is not { } tournament)
            return null;
        // Another device has ended it, and couldn't know that it never opened here.
        var isGivenBack = isUnplayed && TryForgive(call, entered, unplayed: true);
        if (isGivenBack) Wallet.GiveBack(call, entered);
        return Describe(call, entered, tournament, isGivenBack);
    }

    /// <summary>Says what became of the game.</summary>
    public static object End(Call call, Pass pass)
    {
        // Nobody can play on where the tournament is unknown.
        var isGivenBack = Tournaments.Find(pass.Tournament) is null
            || call.Flag("unplayed") && TryForgive(call, pass.Id, unplayed: true) || TryForgive(call, pass.Id, unplayed: false);
        if (isGivenBack) Passes.TakeBack(call, pass);
        else Rooms.Rank(call, pass, Tournaments.Of(pass.Tournament), score: 0);
        return Describe(call, pass.Id, pass.Tournament, isGivenBack);
    }

    static object Describe(Call call, string pass, string tournament, bool isGivenBack) => new
    {
        TournamentId = tournament,
        GivenBack = isGivenBack,
        ParticipationId = isGivenBack ? null : pass,
        FreeStopsLeft = FreeLeft(call),
    };

    static bool TryForgive(Call call, string pass, bool unplayed)
    {
        if (Left(call, unplayed) == 0)
            return false;
        call.Data.Run($"insert into forgiven_games values ({call.Player}, {unplayed}, {call.Now})");
        Winnings.AddForgiven(call, pass);
        return true;
    }

    static long Left(Call call, bool unplayed) => Math.Max(0, (unplayed ? UnplayedADay : FreeADay) - call.Data.Value<long>($"""
        select count(*) from forgiven_games
        where player = {call.Player} and unplayed = {unplayed} and at between {Calendar.StartOfDay(call.Now)} and {call.Now}
        """));
}
