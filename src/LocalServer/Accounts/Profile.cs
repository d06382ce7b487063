/*
 * Serves the client's profile calls: it registers their routes, keeps tables for properties and
 * reviews, and updates columns of the caller's row in players. The info response combines that row
 * and the properties with what the money, competition, shop and onboarding classes report for the
 * same call. Handlers keep no state between calls; what must last goes to the database. Input that
 * breaks a rule ends in a Refusal, and a property that passes the limits also goes on to the
 * onboarding flow.
 */
using LocalServer.Competitions;
using LocalServer.Core;
using LocalServer.Money;
using LocalServer.Onboarding;
using LocalServer.Rewards;
using LocalServer.Services;
using LocalServer.Shop;

namespace LocalServer.Accounts;

/// <summary>Reads and changes the player's profile.</summary>
static class Profile
{
    const long SessionTimeoutSeconds = 5 * 60;

    // Limits per player, because each profile/info response contains all properties. A normal client needs a tenth.
    const int MaxProperties = 500;
    /// <summary>
    /// Bounds a single value as well as the sum of all keys and values, in characters. A value of
    /// exactly 500,000 is therefore still refused once its key has at least one letter.
    /// </summary>
    const int MaxPropertiesLength = 500_000;

    public static void AddTo(Api api)
    {
        // The inserts below name no columns, so their values must stay in the column order
        // declared here.
        api.AddMigrations("properties", """
            create table if not exists properties (
                player text not null references players on delete cascade,
                key text not null,
                value text not null,
                primary key (player, key)
            ) without rowid;
            create table if not exists reviews (
                player text not null references players on delete cascade,
                at integer not null,
                stars integer not null,
                comment text not null
            )
            """);
        api.Post("profile/info", Info);
        api.Post("profile/get-status", Status);
        api.Post("profile/set-version", SetVersion);
        api.Post("profile/update-session", UpdateSession);
        api.Post("profile/set-property", SetProperty);
        api.Post("profile/change-name", PlayerNames.Change);
        api.Post("profile/change-avatar", ChangeAvatar);
        api.Post("profile/set-ab-tournament", SetTournamentGroup);
        api.Post("profile/set-app-review", Review);
    }

    /// <summary>
    /// Single throws unless exactly one row has the caller's id, so the player must exist by now. A
    /// missing email becomes "", which also makes Validated false. The property names shape the
    /// response, so renaming one changes what the client receives.
    /// </summary>
    static object Info(Call call)
    {
        var player = call.Data.Rows($"select name, avatar, email, status from players where id = {call.Player}", row => new
        {
            Name = row.GetString(0),
            Avatar = row.GetString(1),
            Email = row.IsDBNull(2) ? "" : row.GetString(2),
            Status = row.GetString(3),
        }).Single();
        // Read once up front, because the count and the sum or revenue go into separate fields of
        // the response.
        var withdrawals = Withdrawals.Of(call);
        var payments = Orders.PaidBy(call);
        var ads = Ads.Of(call);
        var gamesPlayed = GamesPlayed(call);
        return new
        {
            player.Name,
            player.Email,
            Lang = "en",
            AvatarImage = player.Avatar,
            OnboardingStatus = OnboardingFlow.Status(call) ?? "completed",
            Status = new { Code = player.Status, Description = "" },
            Items = new
            {
                Balance = Wallet.Balance(call),
                Ticket = Wallet.BalanceOf(call, Currency.Gems),
                Token = Wallet.Cash(call),
                NoAds = Wallet.BalanceOf(call, Currency.NoAds),
                Avatars = WonAvatars.Of(call),
            },
            Tours = gamesPlayed,
            GamesCount = gamesPlayed,
            FreeStopsLeft = AbandonedGames.RefundsLeft(call),
            Withdraw = withdrawals.Count,
            WithdrawSum = withdrawals.Sum,
            AdsViewed = ads.Count,
            LifetimeAdsRevenue = ads.Revenue,
            Validated = player.Email != "",
            TutorPassed = true,
            IsPayer = payments.Count > 0,
            IsCheater = false,
            IsBlocked = player.Status == "banned",
            PaymentSum = payments.Sum,
            TournamentPass = Passes.FindAbandoned(call) is { } pass ? new
            {
                TournamentId = pass.Tournament,
                AdPayment = pass.Price is null,
                MedalMultiplier = Tournament.MedalMultiplier(pass.Price is null),
                MedalMultiplierModifier = 0,
            } : null,
            CustomProperties = Properties(call),
            ActiveModifiers = Array.Empty<object>(),
        };
    }

    /// <summary>Tournament games and onboarding games.</summary>
    public static long GamesPlayed(Call call) => Passes.GamesPlayed(call) + OnboardingGame.CountPlayed(call);

    /// <summary>
    /// The primary key on player and key rules out duplicates, on which ToDictionary would throw.
    /// </summary>
    static Dictionary<string, string> Properties(Call call)
    {
        var properties = call.Data.Rows($"select key, value from properties where player = {call.Player}",
            row => KeyValuePair.Create(row.GetString(0), row.GetString(1))).ToDictionary();
        // Players who joined before the onboarding existed don't get its welcome screens.
        if (OnboardingFlow.Status(call) is null)
        {
            // TryAdd leaves a value that the client has stored itself. The defaults exist only in
            // the response and are not written to the table.
            properties.TryAdd("WELCOME_SCREEN_SAVE", "1");
            properties.TryAdd("THIRD_GAME_SCREEN_TUTORIAL_SAVE", "true");
        }
        return properties;
    }

    static object Status(Call call) => new
    {
        Code = call.Data.Value<string>($"select status from players where id = {call.Player}"),
        Description = "",
    };

    static void SetVersion(Call call) => call.Data.Run($"""
        update players set platform = {call.Text("platform")}, version = {call.Text("version")}, build = {call.Text("build")}
        where id = {call.Player}
        """);

    /// <summary>The client calls this every minute. After five minutes without a call, a new session begins.</summary>
    static object UpdateSession(Call call)
    {
        // SQLite yields 1 or 0 for the comparison, and both assignments see the row as it was
        // before the update, so last_seen is still the previous call's time. With Now at 1000, a
        // last_seen of 699 adds a session and 700 doesn't.
        call.Data.RunWithoutBackup($"""
            update players set sessions = sessions + (last_seen < {call.Now - SessionTimeoutSeconds}), last_seen = {call.Now}
            where id = {call.Player}
            """);
        // Must follow the update, so that a session begun by this very call is already counted.
        return new { SessionId = call.Data.Value<long>($"select sessions from players where id = {call.Player}") };
    }

    static void SetProperty(Call call)
    {
        var (key, value) = (call.Text("key"), call.Text("value", MaxPropertiesLength));
        // Stored before the check, so that the totals below include the new value, and replacing a
        // key counts only its new text.
        call.Data.Run($"insert or replace into properties values ({call.Player}, {key}, {value})");
        // SQLite's total returns a floating-point number, unlike sum, hence GetDouble.
        var (count, length) = call.Data.Rows($"select count(*), total(length(key) + length(value)) from properties where player = {call.Player}",
            row => (row.GetInt64(0), row.GetDouble(1))).Single();
        // Both limits are inclusive: 500 properties pass, 501 don't. The onboarding flow hears
        // only of properties that got past this check.
        if (count > MaxProperties || length > MaxPropertiesLength)
            throw new Refusal("properties_full", "Nothing more can be kept for this player.");
        OnboardingFlow.OnPropertySet(call, key, value);
    }

    static void ChangeAvatar(Call call)
    {
        // The picture must be in the common list or among those this player has won, so nobody can
        // use another player's prize by sending its name.
        var avatar = call.Text("avatar_image");
        if (!Avatars.All.Contains(avatar) && !WonAvatars.Of(call).Contains(avatar))
            throw new Refusal("avatar_unknown", "There is no such picture.");
        call.Data.Run($"update players set avatar = {avatar} where id = {call.Player}");
    }

    static void SetTournamentGroup(Call call) =>
        call.Data.Run($"update players set tournament_group = {call.Text("group")} where id = {call.Player}");

    static void Review(Call call)
    {
        // A review without a comment is stored with an empty one, since the column takes no null.
        var (stars, comment) = (call.Number("star_count"), call.OptionalText("comment") ?? "");
        if (stars is 0 or > 5)
            throw new Refusal("stars_wrong", "A review has 1 to 5 stars.");
        if (comment.Length > Call.MaxTextLength)
            throw new Refusal("comment_long", $"A comment has up to {Call.MaxTextLength} letters.");
        // The table has no key on the player, so a further review adds a row and leaves earlier
        // ones in place.
        call.Data.Run($"insert into reviews values ({call.Player}, {call.Now}, {stars}, {comment})");
    }
}
