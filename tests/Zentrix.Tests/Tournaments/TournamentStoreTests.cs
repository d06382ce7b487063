/*
 * Checks how `TournamentStore` loads, ranks, caches, updates and drops tournaments and
 * participations. The constructor replaces the server's answers for tournaments with the `Cup`
 * JSON, and `Respond` does the same for the active or finished participations. Answers have to be
 * set before `Open` or `Update` makes the store ask for them. Stores opened one after another in a
 * test share the same session, which is how the tests see what a disposed store left in the cache.
 */
using LocalServer;
using Velkor.Zentrix.Tournaments;
using Zentrix.Tests.Net;
using static Velkor.Zentrix.Tournaments.ParticipationState;

namespace Zentrix.Tests.Tournaments;

public sealed class TournamentStoreTests : IDisposable
{
    /// <summary>
    /// Each row's `low_place` is the last place it covers, counted from 0: the first row covers
    /// place 0, the second 1 and 2, the third 3 to 5. Places 6 and 7 of the 8 get nothing. In total
    /// that is 10 + 2 * 5 = 20 gems, 3 * 0.5 = 1.5 cash and 3 * 3 = 9 experience.
    /// </summary>
    const string Cup = """
        {"id": "cup", "game_id": "blocks", "start_price": {}, "room_size": 8, "enabled": true, "rewards": [
            {"low_place": 0, "ticket": 10, "lb_medals_ad": 10, "options": [{}]},
            {"low_place": 2, "ticket": 5, "lb_medals_ad": 4, "options": [{}]},
            {"low_place": 5, "token": 0.5, "experience": 3}]}
        """;

    readonly OnlineGame _online = new();
    readonly TestSession _test;

    public TournamentStoreTests()
    {
        _test = new(_online);
        _online.Faults.Always("multipass-tournament/info", Success(Cup));
        _online.Faults.Always("multipass-tournament/slice", Success($"[{Cup}]"));
    }

    [Fact]
    public void Rooms_are_ranked_by_score_and_players_get_the_prizes_of_all_their_rows()
    {
        // The player comes first with 700 points and 10 * 3 = 30 medals. Ben's multiplier of 0
        // still leaves him the plain 4. The player's second row lands on place 3, which adds 0.5
        // cash and 3 experience to the prize. The four empty seats count as scores of 0.
        Respond("active", Participation("room", rewarded: true, ("ann", 300, 1), (Player, 700, 3), ("ben", 700, 0), (Player, 100, 2)));
        using var store = Open();

        var participation = store.Participations["room"];
        Assert.Equal([700, 700, 300, 100, 0, 0, 0, 0], participation.Standings.Select(place => place.Player.Score));
        Assert.Equal([30u, 4, 4, 0, 0, 0, 0, 0], participation.Standings.Select(place => place.Prize.MedalsTotal));
        Assert.Equal([10u, 5, 5, 0, 0, 0, 0, 0], participation.Standings.Select(place => place.Prize.Gems));
        Assert.Equal((700u, 1u, Results), (participation.OwnBestScore, participation.OwnBestPlace, participation.State.Value));
        Assert.Equal(new Prize { Gems = 10, Medals = 30, Cash = 0.5, Experience = 3 }, participation.OwnPrize);
        Assert.Equal(new Prize { Gems = 20, Cash = 1.5, Experience = 9 }, store.Tournaments["cup"].TotalPrize);
    }

    [Fact]
    public void Cached_participations_are_restored_and_retrying_a_failed_load_duplicates_nothing()
    {
        // Listed with the later one first, yet the numbers checked below follow the time of
        // creation.
        Respond("history", Participation("second", rewarded: true, (Player, 20, 1)), Participation("first", rewarded: true, (Player, 10, 1)));
        var first = Open();
        first.Dispose();
        Assert.Empty(first.Participations);

        // This time, the server doesn't list them.
        Respond("history");
        // Fails only the next request, so the first load throws and the second succeeds. Whatever
        // the first one had already added must not be there twice.
        _online.Faults.Next("multipass-tournament/participation/active", Fault.Garbage);
        using var store = new TournamentStore(_test.Session);
        Assert.ThrowsAny<Exception>(() => _online.Await(store.LoadAsync()));
        _online.Await(store.LoadAsync());

        Assert.Equal(store.Games.DistinctBy(game => game.Id).Count(), store.Games.Count);
        Assert.Equal([("first", 1u, 10u), ("second", 2u, 20u)],
            store.Participations.Values.OrderBy(participation => participation.Number).Select(participation => (participation.Id, participation.Number, participation.OwnBestScore)));
        Assert.Equal(2, store.Tournaments["cup"].Participations.Count);
        // `Participation` creates "second" at 1_000_000_002 seconds of Unix time.
        Assert.Equal(new DateTime(2001, 9, 9, 1, 46, 42, DateTimeKind.Utc), store.Participations["second"].CreatedAt);
    }

    [Fact]
    public void Only_the_latest_finished_games_are_kept_and_keep_their_numbers()
    {
        // The replacement turns the end of the reward object into a claimed one. Ids 1 to 60 also
        // set the order of creation.
        Respond("history", [.. Enumerable.Range(1, 60).Select(game => Participation($"{game}", rewarded: true, (Player, game, 1))
            .Replace("true}", """true, "is_claimed": true}"""))]);
        // Only fills the cache. The history is empty afterwards, so the second store can have the
        // games from nowhere else.
        Open().Dispose();
        Respond("history");
        using var store = Open();
        // Of 60 games the last 50 remain, and game 11 is still number 11 instead of becoming
        // number 1.
        Assert.Equal(Enumerable.Range(11, 50), store.Participations.Values.Select(participation => (int)participation.Number).Order());
        Assert.All(store.Participations.Values, participation => Assert.Equal(participation.Id, $"{participation.Number}"));
    }

    [Fact]
    public void Invalid_participations_and_tournaments_are_skipped_without_losing_the_others()
    {
        // Nine rows for a room of 8 make this participation invalid.
        var crowd = Enumerable.Repeat(("ann", 1, 1), 9).ToArray();
        Respond("active", Participation("crowded", rewarded: false, crowd), Participation("fine", rewarded: false, (Player, 5, 1)));
        using var store = Open();
        Assert.Equal(["fine"], store.Participations.Keys);

        _online.Faults.Always("multipass-tournament/slice", Success($"[{Cup.Replace("blocks", "chess")}, {Cup.Replace("cup", "new")}]"));
        Update(store);
        Assert.Equal(["cup", "new"], store.Tournaments.Keys);

        // Unlike an invalid entry, a valid but empty answer removes what the store had.
        _online.Faults.Always("multipass-tournament/slice", Success("[]"));
        Respond("active");
        Update(store);
        Assert.Empty(store.Tournaments);
        Assert.Empty(store.Participations);
    }

    [Fact]
    public void Fetching_a_tournament_also_loads_its_missing_game()
    {
        // Answers just the first request for games with an empty list, so the store opens without
        // "blocks" and has to ask again when the tournament is fetched.
        _online.Faults.Next("game/list", Success("[]"));
        using var store = Open();
        Assert.Equal("Blocks", _online.Await(store.FetchTournamentAsync("cup")).Game.Name);
    }

    /// <summary>
    /// Rows with this id are the ones that the store counts as the player's own.
    /// </summary>
    string Player => _test.Session.PlayerId;

    TournamentStore Open()
    {
        var store = new TournamentStore(_test.Session);
        _online.Await(store.LoadAsync());
        return store;
    }

    /// <summary>
    /// Subscribes before it starts the update, so that the signal can't come too early to be
    /// noticed, then lets the online game run until it arrives.
    /// </summary>
    void Update(TournamentStore store)
    {
        var isUpdated = false;
        using var subscription = store.Updated.Subscribe(() => isUpdated = true);
        store.Update();
        _online.WaitUntil(() => isUpdated);
    }

    /// <summary>
    /// A later call for the same list takes the place of the earlier one, so tests can change the
    /// answer between two loads.
    /// </summary>
    void Respond(string list, params string[] participations) =>
        _online.Faults.Always($"multipass-tournament/participation/{list}", Success($"[{string.Join(", ", participations)}]"));

    static Fault Success(string result) => Fault.Respond($$"""{"success": true, "result": {{result}}}""");

    /// <summary>
    /// The id decides the time of creation: a number is added to 1_000_000_000, so "11" gives
    /// 1_000_000_011; "second" adds 2 and any other text adds 1.
    /// </summary>
    static string Participation(string id, bool rewarded, params (string Player, int Score, int Multiplier)[] rows) => $$"""
        {"id": "{{id}}", "tournament_id": "cup", "create_unix_time": {{1_000_000_000 + (int.TryParse(id, out var number) ? number : id == "second" ? 2 : 1)}},
            "reward": {"is_rewarded": {{(rewarded ? "true" : "false")}}}, "room_results": [{{string.Join(", ", rows.Select(row =>
                $$"""{"id": "{{row.Player}}", "score": {{row.Score}}, "medal_multiplier": {{row.Multiplier}}}"""))}}]}
        """;

    public void Dispose()
    {
        // The session goes first because it was created on top of the online game.
        _test.Dispose();
        _online.Dispose();
    }
}
