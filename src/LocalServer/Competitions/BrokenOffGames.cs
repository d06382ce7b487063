using LocalServer.Core;
using LocalServer.Money;

namespace LocalServer.Competitions;

/// <summary>
/// Ends games that were entered and not finished. The first ones of a day cost nothing, for a program can fail anybody;
/// later ones count with 0 points, or players would hand in only their good games.
/// </summary>
static class BrokenOffGames
{
    const int FreeADay = 2;
    const long OpeningTakes = 20;

    public static void AddTo(Api api)
    {
        api.Tables("""
            create table if not exists broken_off_games (
                player text not null references players on delete cascade,
                at integer not null
            );
            create index if not exists broken_off_games_by_player on broken_off_games (player, at);
            create table if not exists unplayed_games (
                player text not null references players on delete cascade,
                day integer not null,
                primary key (player, day)
            ) without rowid
            """);
        api.Post("multipass-tournament/stop", Stop);
    }

    /// <summary>How many more games the player can break off today without a loss.</summary>
    public static long FreeLeft(Call call) => Math.Max(0, FreeADay - call.Data.Value<long>($"""
        select count(*) from broken_off_games where player = {call.Player} and at between {Calendar.StartOfDay(call.Now)} and {call.Now}
        """));

    /// <summary>Ends the open game, unless the key of the call belongs to another one.</summary>
    static object? Stop(Call call)
    {
        var entered = Passes.EnteredBy(call);
        if (entered is null)
            Passes.VoidKey(call);
        else if (entered != Passes.Open(call)?.Id)
        {
            // A second device has ended it, and couldn't know that it never opened here.
            if (call.Flag("unplayed") && Passes.IsWasted(call, entered) && IsBelieved(call))
                Wallet.GiveBack(call, entered);
            return null;
        }
        return End(call);
    }

    /// <summary>Says what became of the open game; nothing when there is none.</summary>
    public static object? End(Call call)
    {
        if (Passes.Open(call) is not { } pass)
            return null;
        var isUnplayed = IsUnplayed(call, pass);
        var isGivenBack = isUnplayed || FreeLeft(call) > 0;
        if (!isUnplayed && isGivenBack)
            call.Data.Run($"insert into broken_off_games values ({call.Player}, {call.Now})");

        if (isGivenBack) Passes.TakeBack(call, pass);
        else Rooms.Rank(call, pass, Tournaments.Of(pass.Tournament), score: 0);
        return new
        {
            TournamentId = pass.Tournament,
            GivenBack = isGivenBack,
            ParticipationId = isGivenBack ? null : pass.Id,
            FreeStopsLeft = FreeLeft(call),
        };
    }

    /// <summary>
    /// A game that the client couldn't even open is no game broken off. It says so soon, unless the connection is gone: what it
    /// says later can't be told from an excuse, and is believed once a day.
    /// </summary>
    static bool IsUnplayed(Call call, Pass pass)
    {
        if (!call.Flag("unplayed"))
            return false;
        // Who has asked more than once may still have waited for an answer.
        var soon = pass.Asked + (pass.Asked > pass.Opened ? Passes.Patience : OpeningTakes);
        return call.Now <= soon || IsBelieved(call);
    }

    static bool IsBelieved(Call call) =>
        call.Data.Run($"insert or ignore into unplayed_games values ({call.Player}, {Calendar.StartOfDay(call.Now)})") > 0;
}
