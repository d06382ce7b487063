using LocalServer.Core;
using LocalServer.Money;

namespace LocalServer.Competitions;

/// <summary>
/// Ends abandoned games. The first two a day are refunded, because any program can crash. Later ones count with 0 points; otherwise,
/// players would submit only good games. Games that never opened on the client have a separate limit of ten refunds a day.
/// </summary>
static class AbandonedGames
{
    const int RefundsPerDay = 2;
    const int UnplayedRefundsPerDay = 10;

    public static void AddTo(Api api)
    {
        api.AddMigrations("forgiven_games",
            """
            create table if not exists forgiven_games (
                player text not null references players on delete cascade,
                unplayed integer not null,
                at integer not null
            );
            create index if not exists forgiven_games_by_player on forgiven_games (player, unplayed, at)
            """,
            """
            -- Replaced by forgiven_games.
            drop table if exists broken_off_games;
            drop table if exists unplayed_games
            """);
        api.Post("multipass-tournament/stop", Stop);
    }

    /// <summary>How many more games the player can abandon today for a refund.</summary>
    public static long RefundsLeft(Call call) => CountLeft(call, unplayed: false);

    /// <summary>Ends the game that was entered with this idempotency key; if the key is unknown, the oldest open game.</summary>
    static object? Stop(Call call)
    {
        var isUnplayed = call.Flag("unplayed");
        if (Passes.FindIdByKey(call) is not { } passId)
        {
            Passes.VoidKey(call);
            // The entry never arrived. If the client reports an unplayed game, that must not end a game on another device.
            return !isUnplayed && Passes.FindOpen(call) is [.., var oldest] ? End(call, oldest) : null;
        }
        if (Passes.Find(call) is { } pass)
            return End(call, pass);
        if (Passes.FindScoreless(call, passId) is not { } tournament)
            return null;
        // Another device has already ended the game with 0 points. If it never opened on this one, refund it.
        var isRefunded = isUnplayed && TryUseRefund(call, passId, unplayed: true);
        if (isRefunded)
            Wallet.Refund(call, passId);
        return Describe(call, passId, tournament, isRefunded);
    }

    /// <summary>Ends the game with a refund or with 0 points, and returns the result.</summary>
    public static object End(Call call, Pass pass)
    {
        // Unknown tournaments come from a newer version. Their games can't be continued, so refund them.
        var isRefunded = Tournaments.Find(pass.Tournament) is null
            || (call.Flag("unplayed") && TryUseRefund(call, pass.Id, unplayed: true))
            || TryUseRefund(call, pass.Id, unplayed: false);
        if (isRefunded)
            Passes.Refund(call, pass);
        else
            Rooms.Rank(call, pass, Tournaments.Of(pass.Tournament), score: 0);
        return Describe(call, pass.Id, pass.Tournament, isRefunded);
    }

    static object Describe(Call call, string pass, string tournament, bool isRefunded) => new
    {
        TournamentId = tournament,
        GivenBack = isRefunded,
        ParticipationId = isRefunded ? null : pass,
        FreeStopsLeft = RefundsLeft(call),
    };

    static bool TryUseRefund(Call call, string pass, bool unplayed)
    {
        if (CountLeft(call, unplayed) == 0)
            return false;
        call.Data.Run($"insert into forgiven_games values ({call.Player}, {unplayed}, {call.Now})");
        Winnings.AddRefunded(call, pass);
        return true;
    }

    static long CountLeft(Call call, bool unplayed) => Math.Max(0, (unplayed ? UnplayedRefundsPerDay : RefundsPerDay) - call.Data.Value<long>($"""
        select count(*) from forgiven_games
        where player = {call.Player} and unplayed = {unplayed} and at between {Calendar.StartOfDay(call.Now)} and {call.Now}
        """));
}
