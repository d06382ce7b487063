using Velkor.Zentrix.Account;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Location;
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Tournaments;

/// <summary>All that the player does in tournaments: what is on offer, the way into a game and out of it, rooms and their prizes.</summary>
public sealed class PlayerTournaments : BaseDisposable
{
    readonly TournamentStore _store;
    readonly TournamentOffers _offers;
    readonly PrizeClaims _claims;
    readonly TournamentGame _game;

    public PlayerTournaments(
        Session session, Configuration configuration, LocationGate location, PlayerProfile profile, PlayerProgress progress,
        AdRows advertisements)
    {
        _store = Own(new TournamentStore(session));
        var videos = new GameAdvertisements(session, configuration, advertisements);
        _offers = Own(new TournamentOffers(configuration, _store, progress.CurrentLevel) { HasVideo = videos.AreOwedBefore });
        _claims = Own(new PrizeClaims(session, profile, progress, _store));
        _game = Own(new TournamentGame(session, location, profile, progress, _store, this) { Advertisements = videos });
        advertisements.FindTournamentPassId = () => PassId;
    }

    /// <summary>The player can't afford an entry. Ends when they have read that; true: it has led them on. To be set before anybody plays.</summary>
    public Func<NoMoneyRequest, Task<bool>> ShowNoMoney { get; set; } = null!;

    /// <summary>Shows how a room stands. To be set before anybody plays.</summary>
    public Action<Participation> ShowResult { get; set; } = null!;

    /// <summary>The server's catalogue.</summary>
    public ReadOnlyObservableList<GameData> Games => _store.Games;

    /// <summary>Those on offer to this player, by id.</summary>
    public ReadOnlyObservableMap<string, Tournament> Offered => _offers.Offered;

    /// <summary>The ways into them.</summary>
    public ReadOnlyObservableList<TournamentEntry> Entries => _offers.Entries;

    /// <summary>Comes after each change of what is on offer.</summary>
    public IReadOnlyReactiveTrigger EntriesChanged => _offers.Changed;

    /// <summary>The player's part in each room, by id.</summary>
    public ReadOnlyObservableMap<string, Participation> Participations => _store.Participations;

    /// <summary>Comes after each answer of the server about tournaments or rooms.</summary>
    public IReadOnlyReactiveTrigger Updated => _store.Updated;

    /// <summary>A game has begun.</summary>
    public ReactiveTrigger GameStarted { get; } = new();

    /// <inheritdoc cref="GameReports.GameFinished"/>
    public IReadOnlyReactiveTrigger GameFinished => _game.GameFinished;

    /// <summary>A game's score has got its place in a room.</summary>
    public ReactiveEvent<TournamentEntry> ScorePlaced { get; } = new();

    /// <summary>The player wanted to play, and is back in the menu without a result.</summary>
    public ReactiveTrigger BackWithoutResult { get; } = new();

    /// <summary>A game is under way, from the entry to the result.</summary>
    public bool IsPlaying => _game.IsPlaying;

    /// <summary>Of the game that is under way, if any.</summary>
    public string? PassId => _game.PassId;

    /// <summary>The entry that the player last wanted to play.</summary>
    public TournamentEntry? LastEntry { get; private set; }

    /// <summary>No advertisements before and after free games, for as long as the player is led through them.</summary>
    public bool AreAdsSkipped
    {
        set => _game.Advertisements.AreSkipped = value;
    }

    /// <summary>Results offer no other game, for as long as somebody leads the player on from there.</summary>
    public bool IsPlayAgainLocked { get; set; }

    /// <summary>Ends what an earlier run left open: the server counts its score before it is asked for anything else.</summary>
    public Task SettleLastAsync() => _game.SettleLastAsync();

    public async Task LoadAsync()
    {
        await Keep(_store.LoadAsync());
        _claims.ClaimWhatComes();
        _offers.Start();
    }

    /// <summary>Any tournament of the server, also one that the lobby doesn't offer.</summary>
    public async Task<Tournament> GetAsync(string id) =>
        _store.Tournaments.GetValueOrDefault(id) ?? await _store.FetchTournamentAsync(id);

    /// <summary>New ways into it, for whoever offers it beside the lobby.</summary>
    /// <param name="tournament">Any one of the server.</param>
    /// <param name="source">Where players find them, for analytics.</param>
    public IReadOnlyList<TournamentEntry> CreateEntries(Tournament tournament, string? source = null) => _offers.CreateEntries(tournament, source);

    /// <summary>Leads through one game, from the entry to its result; ends when the player is back in the menu.</summary>
    /// <param name="source">Where they found it, for analytics.</param>
    public Task PlayAsync(TournamentEntry entry, string? source = null)
    {
        LastEntry = entry;
        entry.Source = source ?? entry.Source;
        return _game.PlayAsync(entry);
    }

    /// <summary>Claims the prizes of all rooms that are ranked.</summary>
    public Task ClaimAllAsync() => _claims.ClaimAllAsync();
}
