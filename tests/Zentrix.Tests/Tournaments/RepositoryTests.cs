/*
 * Runs the tournament repository against a local game server with scripted answers, and checks
 * what it writes into the observable collections that the tests hand to it. The constructor signs
 * a player up and scripts the tournament. A test then scripts the room lists with Answer, starts a
 * repository with Open and reads the shared collections. Answers must be in place before the Open
 * or the update that is to read them. Later updates are asked for through _update and awaited
 * through _updated.
 */
using LocalServer;
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Tournaments.Data;
using Velkor.Zentrix.Tournaments.Repository;
using Zentrix.Tests.Net;
using static Velkor.Zentrix.Tournaments.Data.TournamentParticipationState;

namespace Zentrix.Tests.Tournaments;

public sealed class RepositoryTests : IDisposable
{
    /// <summary>
    /// The low_place values are zero-based and end a tier: 0 is place 1, 2 covers places 2 and 3,
    /// and 5 covers places 4 to 6. Places 7 and 8 of the eight win nothing.
    /// </summary>
    const string Cup = """
        {"id": "cup", "game_id": "blocks", "start_price": {}, "room_size": 8, "enabled": true, "rewards": [
            {"low_place": 0, "ticket": 10, "lb_medals_ad": 10, "options": [{}]},
            {"low_place": 2, "ticket": 5, "lb_medals_ad": 4, "options": [{}]},
            {"low_place": 5, "token": 0.5, "experience": 3}]}
        """;

    readonly OnlineGame _game = new();
    readonly ObservableValue<AuthenticationData?> _player;
    /// <summary>
    /// The collections belong to the test and not to the repository, so they outlive a restart. A
    /// second start that added the same game again would show up here as a second item.
    /// </summary>
    readonly ObservableList<GameData> _games = [];
    readonly ObservableMap<string, MultipassTournamentData> _tournaments = new();
    readonly ObservableMap<string, MultipassTournamentParticipationData> _participations = new();
    readonly ReactiveEvent<Action> _showNoInternet = new();
    readonly ReactiveTrigger _update = new();
    readonly ReactiveTrigger _updated = new();

    public RepositoryTests()
    {
        // The sign-up comes first because Player reads the user id from this value, and both the
        // room rows and the repository need that id.
        _player = _game.SignUp();
        _game.Faults.Always("multipass-tournament/info", Reply(Cup));
        _game.Faults.Always("multipass-tournament/slice", Reply($"[{Cup}]"));
    }

    [Fact]
    public void A_room_is_ranked_and_every_row_of_the_player_wins_its_prize()
    {
        // The player has two rows here, and one of them ties with ben at 700. The rows are out of
        // order, so the ranking can't come from the server's order.
        Answer("active", Room("room", rewarded: true, ("ann", 300, 1), (Player, 700, 3), ("ben", 700, 0), (Player, 100, 2)));
        using var repository = Open();

        var room = _participations["room"];
        // Four rows came for a room of eight, so the last four places are filled with zero scores.
        Assert.Equal([700, 700, 300, 100, 0, 0, 0, 0], room.leaderboardPlaces.Select(place => place.user.score));
        // The multiplier applies to the medals of the place: 10 × 3 = 30 for the player's 700,
        // which therefore ranks ahead of ben's. Ben's multiplier of 0 still leaves him the plain
        // 4.
        Assert.Equal([30u, 4, 4, 0, 0, 0, 0, 0], room.leaderboardPlaces.Select(place => place.reward.medalsTotal));
        Assert.Equal([10u, 5, 5, 0, 0, 0, 0, 0], room.leaderboardPlaces.Select(place => place.reward.tickets));
        Assert.Equal((700u, 1u, Results), (room.ownBestScore, room.ownBestPlace, room.state.Value));
        Assert.Equal(new RewardData { tickets = 10, medals = 30 }, room.ownBestPlaceReward);
        // Adds up both rows of the player: place 1 gives 10 tickets and 30 medals, place 4 gives
        // 0.5 tokens and 3 experience.
        Assert.Equal(new RewardData { tickets = 10, medals = 30, tokens = 0.5, experience = 3 }, room.ownTotalReward);
        // A tier counts once per place that it covers: 10 + 2 × 5 = 20 tickets, 3 × 0.5 = 1.5
        // tokens and 3 × 3 = 9 experience. Medals aren't part of this total.
        Assert.Equal(new RewardData { tickets = 20, tokens = 1.5, experience = 9 }, _tournaments["cup"].totalReward);
    }

    [Fact]
    public void What_was_known_is_there_after_a_restart_and_a_failed_start_doubles_nothing()
    {
        // The newer room is listed first, so the numbers checked below must follow the creation
        // time and not the order of the answer.
        Answer("history", Room("second", rewarded: true, (Player, 20, 1)), Room("first", rewarded: true, (Player, 10, 1)));
        Open().Dispose();
        // Disposing empties the shared map, so rooms found in it later were put there by the
        // second repository.
        Assert.Empty(_participations);

        // This time the server tells nothing about them.
        Answer("history");
        // Spoils one answer only. The start fails, Open retries at once, and the second attempt
        // gets through.
        _game.Faults.Next("multipass-tournament/participation/active", Fault.Garbage);
        using var repository = Open();

        Assert.Single(_games);
        Assert.Equal([("first", 1u, 10u), ("second", 2u, 20u)],
            _participations.Values.OrderBy(room => room.number).Select(room => (room.id, room.number, room.ownBestScore)));
        Assert.Equal(2, _tournaments["cup"].participations.Count);
        // 1,000,000,000 seconds after the Unix epoch is 01:46:40 on 9 September 2001, and Room
        // adds 2 for the id "second".
        Assert.Equal(new DateTime(2001, 9, 9, 1, 46, 42, DateTimeKind.Utc), _participations["second"].createDateTime);
    }

    [Fact]
    public void One_bad_record_costs_the_player_none_of_the_others()
    {
        // Nine rows don't fit into a room of eight, which makes this record the bad one.
        var crowd = Enumerable.Repeat(("ann", 1, 1), 9).ToArray();
        Answer("active", Room("crowded", rewarded: false, crowd), Room("fine", rewarded: false, (Player, 5, 1)));
        using var repository = Open();
        Assert.Equal(["fine"], _participations.Keys);

        // The first record gives the known cup another game, and the second is a tournament with a
        // new id. Whatever becomes of the first, the second must arrive and the cup must stay.
        _game.Faults.Always("multipass-tournament/slice", Reply($"[{Cup.Replace("blocks", "chess")}, {Cup.Replace("cup", "new")}]"));
        _update.Notify();
        Await(_updated);
        Assert.Equal(["cup", "new"], _tournaments.Keys);

        // Empty lists are a valid answer, unlike a bad record: what the server no longer lists has
        // to disappear.
        _game.Faults.Always("multipass-tournament/slice", Reply("[]"));
        Answer("active");
        _update.Notify();
        Await(_updated);
        Assert.Empty(_tournaments);
        Assert.Empty(_participations);
    }

    string Player => _player.Value!.userId;

    /// <summary>
    /// Starts a repository and runs the game until it reports that it is initialized. The caller
    /// owns the result and must dispose it before opening another one on the same collections.
    /// </summary>
    MultipassTournamentsPm Open()
    {
        var initialized = new ReactiveTrigger();
        var isReady = false;
        // Subscribed before the repository exists, so a signal sent during its construction isn't
        // missed.
        initialized.Subscribe(() => isReady = true);
        // Stands in for a player who presses retry at once. It lasts only until Open returns, so a
        // connection failure in a later update gets no retry from here.
        using var retries = _showNoInternet.Subscribe(retry => retry());
        var repository = new MultipassTournamentsPm(new()
        {
            playerId = Player,
            apiClient = new(new() { ApiUrl = _game.Url }, _player),
            games = _games,
            tournaments = _tournaments,
            participations = _participations,
            repositoryInitialized = initialized,
            updateRepository = _update,
            updateOverTime = new ObservableValue<bool>(true),
            repositoryUpdated = _updated,
            createOrUpdateTournamentCommand = new ObservableCommand<CreateOrUpdateMultipassTournamentOperation.ObservableOperation>(),
            createOrUpdateTournamentParticipationFromResponseCommand =
                new ObservableCommand<CreateOrUpdateMultipassTournamentParticipationFromResponseOperation.ObservableOperation>(),
            showNoInternetConnectionScreenEvent = _showNoInternet,
        });
        _game.Until(() => isReady);
        return repository;
    }

    /// <summary>
    /// Runs the game until the trigger fires once. A signal sent before this call is missed, so the
    /// tests rely on an update finishing only while the game runs.
    /// </summary>
    void Await(ReactiveTrigger trigger)
    {
        var hasCome = false;
        using var subscription = trigger.SubscribeOneShot(() => hasCome = true);
        _game.Until(() => hasCome);
    }

    /// <summary>
    /// Sets the lasting answer for one of the room lists, "active" or "history". Without rooms it
    /// becomes "[]", an empty list rather than a failure.
    /// </summary>
    void Answer(string list, params string[] rooms) =>
        _game.Faults.Always($"multipass-tournament/participation/{list}", Reply($"[{string.Join(", ", rooms)}]"));

    static Fault Reply(string result) => Fault.Answer($$"""{"success": true, "result": {{result}}}""");

    /// <summary>
    /// Only the id "second" gets a later creation time, by one second; other ids share the same
    /// one. The room belongs to the cup, so Cup must be among the scripted tournaments.
    /// </summary>
    static string Room(string id, bool rewarded, params (string Player, int Score, int Multiplier)[] rows) => $$"""
        {"id": "{{id}}", "tournament_id": "cup", "create_unix_time": {{1_000_000_000 + (id == "second" ? 2 : 1)}},
            "reward": {"is_rewarded": {{(rewarded ? "true" : "false")}}}, "room_results": [{{string.Join(", ", rows.Select(row =>
                $$"""{"id": "{{row.Player}}", "score": {{row.Score}}, "medal_multiplier": {{row.Multiplier}}}"""))}}]}
        """;

    public void Dispose() => _game.Dispose();
}
