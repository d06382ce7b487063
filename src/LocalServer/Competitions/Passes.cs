using LocalServer.Core;
using LocalServer.Money;
using LocalServer.Rewards;

namespace LocalServer.Competitions;

/// <summary>
/// Sells passes, each for one tournament game. Every device needs its own, or the player could replay a game on another device.
/// </summary>
static class Passes
{
    /// <summary>Maximum length of a game in seconds, including pauses.</summary>
    const long MaxGameSeconds = 2 * 60 * 60;

    public static void AddTo(Api api)
    {
        // A pass is open until it has a score. From then on, it is the player's participation in a room.
        api.AddMigrations("passes",
            """
            create table if not exists passes (
                number integer primary key,
                id text not null unique,
                player text not null references players on delete cascade,
                tournament text not null,
                game text not null,
                price integer,
                league text not null,
                opened integer not null,
                score integer,
                played integer,
                room_opened integer,
                room_closes integer,
                cents integer,
                gems integer,
                medals integer,
                claimed integer not null default 0
            );
            create index if not exists open_passes on passes (player) where score is null;
            create index if not exists passes_by_player on passes (player, played);
            create index if not exists passes_by_end on passes (game, league, played, player, score);
            create index if not exists passes_by_close on passes (game, league, room_closes, player, medals);
            create table if not exists pass_keys (
                player text not null references players on delete cascade,
                key text not null,
                pass text not null,
                primary key (player, key)
            ) without rowid
            """,
            """
            -- Earlier versions kept the keys in entries, and let a player have only one game open, which several devices could share.
            drop table if exists entries;
            drop index if exists open_pass;
            drop index if exists pass_keys_by_pass
            """);
        api.Post("multipass-tournament/start", Start);
    }

    /// <summary>The passes of the player's open games, the latest first.</summary>
    public static List<Pass> FindOpen(Call call) => call.Data.Rows($"""
        select number, id, tournament, price, opened from passes where player = {call.Player} and score is null order by number desc
        """, row => new Pass(row.GetInt64(0), row.GetString(1), row.GetString(2), row.IsDBNull(3) ? null : row.GetInt32(3), row.GetInt64(4)));

    /// <summary>The open game that was entered with this idempotency key. If the key is unknown, the latest open game.</summary>
    public static Pass? Find(Call call)
    {
        var id = FindIdByKey(call);
        return FindOpen(call).Find(pass => id is null || id == pass.Id);
    }

    /// <summary>
    /// The oldest abandoned game. The client ends it at startup, so games that another device may still be playing don't count.
    /// </summary>
    public static Pass? FindAbandoned(Call call) => FindOpen(call).FindLast(pass => call.Now - pass.Opened is < 0 or > MaxGameSeconds);

    public static long GamesPlayed(Call call) =>
        call.Data.Value<long>($"select count(*) from passes where player = {call.Player} and score is not null");

    /// <summary>The tournament of a game that ended with 0 points; null for any other game.</summary>
    public static string? FindScoreless(Call call, string pass) =>
        call.Data.Value<string>($"select tournament from passes where id = {pass} and score = 0");

    /// <summary>Time of the next free entry; in the past if it is available now.</summary>
    public static long NextFreeEntry(Call call, Tournament tournament)
    {
        if (tournament.FreeEvery is not { } wait)
            return 0;
        var last = call.Data.Value<long>($"""
            select opened from passes where player = {call.Player} and tournament = {tournament.Id} and price is null
            order by number desc limit 1
            """);
        return call.ClampDueTime(last + wait, wait);
    }

    static object Start(Call call)
    {
        call.HandlesRetries = true;
        var tournament = Tournaments.Of(call.Text("tournament_id"));
        var price = call.Flag("ad_payment") ? (int?)null : FindPrice(call, tournament);
        if (FindIdByKey(call) is null)
        {
            // A player can have two open games, on two devices. Entering a third ends the oldest.
            foreach (var oldPass in FindOpen(call).Skip(1))
                AbandonedGames.End(call, oldPass);
            SaveKey(call, Buy(call, tournament, price));
        }
        // Null after a delayed retry, if the game has already ended.
        var pass = Find(call) ?? throw new Refusal("pass_missing", "This game is not open any more.");
        return new
        {
            TournamentPassId = pass.Id,
            AdStartAvailableAt = NextFreeEntry(call, tournament),
            Balance = Wallet.Balance(call),
        };
    }

    /// <summary>ID of the pass for this idempotency key, open or not. Empty if the key is void, null if it is unknown.</summary>
    public static string? FindIdByKey(Call call) =>
        call.Data.Value<string>($"select pass from pass_keys where player = {call.Player} and key = {call.Key}");

    /// <summary>Voids the idempotency key, so that a delayed entry opens no game.</summary>
    public static void VoidKey(Call call) => SaveKey(call, pass: "");

    static void SaveKey(Call call, string pass) =>
        call.Data.Run($"insert or replace into pass_keys values ({call.Player}, {call.Key}, {pass})");

    static string Buy(Call call, Tournament tournament, int? price)
    {
        if (!tournament.Enabled)
            throw new Refusal("tournament_closed", "This tournament is over.");
        if (LevelRoad.LevelsCompleted(call) < Tournaments.UnlockLevel(call, tournament))
            throw new Refusal("level_low", $"This tournament opens at level {tournament.UnlockLevel}.");
        var id = Guid.NewGuid().ToString("N");
        if (price is { } index)
        {
            Wallet.TakeCash(call, tournament.Prices[index].Cents, "entry", id);
            Wallet.Take(call, Currency.Gems, tournament.Prices[index].Gems, "entry", id);
        }
        else
        {
            if (tournament.FreeEvery is null || NextFreeEntry(call, tournament) > call.Now)
                throw new Refusal("free_entry_closed", "There is no free entry now.");
            Wallet.Take(call, Currency.NoAds, Math.Min(1, Wallet.BalanceOf(call, Currency.NoAds)), "entry", id);
        }
        var league = price is { } paid && tournament.Prices[paid] is { Cents: > 0, Gems: 0 } ? League.Cash : League.Gems;
        call.Data.Run($"""
            insert into passes (id, player, tournament, game, price, league, opened)
            values ({id}, {call.Player}, {tournament.Id}, {tournament.Game.Id}, {price}, {league}, {call.Now})
            """);
        return id;
    }

    /// <summary>Refunds the pass, and undoes the cooldown of a free entry.</summary>
    public static void Refund(Call call, Pass pass)
    {
        Wallet.Refund(call, pass.Id);
        call.Data.Run($"delete from passes where id = {pass.Id}");
    }

    static int FindPrice(Call call, Tournament tournament)
    {
        var requested = new Price(call.Cents("start_option.token"), call.Number("start_option.ticket"));
        var index = Array.IndexOf(tournament.Prices, requested);
        return index >= 0 ? index : throw new Refusal("price_changed", "This entry is not on offer any more.");
    }
}
