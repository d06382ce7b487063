using Velkor.Zentrix.Account;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Location;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Tournaments;

/// <summary>The player's tournaments: offers, games, rooms and prizes.</summary>
public sealed class PlayerTournaments : BaseDisposable
{
    readonly TournamentStore _store;
    readonly TournamentOffers _offers;
    readonly PrizeClaims _claims;
    readonly TournamentGame _game;
    readonly ReactiveEvent<Participation> _resultRequested = new();

    public PlayerTournaments(
        Session session, Configuration configuration, LocationGate location, PlayerProfile profile, PlayerProgress progress,
        AdSequenceRunner ads)
    {
        _store = Own(new TournamentStore(session));
        var gameAds = new GameAds(session, configuration, ads);
        _offers = Own(new TournamentOffers(configuration, _store, progress.CurrentLevel) { RequiresAd = gameAds.AreRequiredBefore });
        _claims = Own(new PrizeClaims(session, profile, progress, _store));
        _game = Own(new TournamentGame(session, location, profile, progress, _store) { Ads = gameAds, ShowResult = ShowResult });
        ads.FindTournamentPassId = () => PassId;
    }

    /// <summary>All games that the server offers.</summary>
    public IReadOnlyObservableList<GameData> Games => _store.Games;

    /// <summary>The tournaments offered to this player, by ID.</summary>
    public IReadOnlyObservableMap<string, Tournament> Offered => _offers.Offered;

    /// <summary>The entry options of the offered tournaments.</summary>
    public IReadOnlyObservableList<TournamentEntry> Entries => _offers.Entries;

    /// <summary>Raised after each change of the offers.</summary>
    public IReadOnlyReactiveTrigger EntriesChanged => _offers.Changed;

    /// <summary>The player's participations, by ID.</summary>
    public IReadOnlyObservableMap<string, Participation> Participations => _store.Participations;

    /// <summary>Raised after each update of tournaments or rooms from the server.</summary>
    public IReadOnlyReactiveTrigger Updated => _store.Updated;

    public ReactiveTrigger GameStarted => _game.GameStarted;

    /// <inheritdoc cref="RoomAnalytics.GameFinished"/>
    public IReadOnlyReactiveTrigger GameFinished => _game.GameFinished;

    /// <inheritdoc cref="TournamentGame.ScorePlaced"/>
    public ReactiveEvent<TournamentEntry> ScorePlaced => _game.ScorePlaced;

    /// <summary>Raised to show a room's result or current ranking.</summary>
    public IReadOnlyReactiveEvent<Participation> ResultRequested => _resultRequested;

    /// <inheritdoc cref="TournamentGame.EntryUnaffordable"/>
    public IReadOnlyReactiveEvent<TournamentEntry> EntryUnaffordable => _game.EntryUnaffordable;

    /// <inheritdoc cref="TournamentGame.ReturnedWithoutResult"/>
    public IReadOnlyReactiveTrigger ReturnedWithoutResult => _game.ReturnedWithoutResult;

    /// <summary>True from the entry into a game until its result is shown.</summary>
    public bool IsPlaying => _game.IsPlaying;

    /// <summary>Pass ID of the current game; null if there is none.</summary>
    public string? PassId => _game.PassId;

    /// <summary>The entry that the player last wanted to play.</summary>
    public TournamentEntry? LastEntry { get; private set; }

    /// <summary>Skips the ads of free games during the onboarding.</summary>
    public bool AreAdsSkipped
    {
        set => _game.Ads.AreSkipped = value;
    }

    /// <summary>True while the onboarding continues after a result: results then don't offer another game.</summary>
    public bool IsPlayAgainLocked { get; set; }

    /// <summary>
    /// Settles a game that an earlier session has left open. Call this before loading other data, because the score affects it.
    /// </summary>
    public Task SettleLastAsync() => _game.SettleLastAsync();

    public async Task LoadAsync()
    {
        await WhileAlive(_store.LoadAsync());
        _claims.StartAutoClaim();
        _offers.Start();
    }

    /// <summary>Returns a tournament by its ID, even if the lobby doesn't offer it.</summary>
    public async Task<Tournament> GetAsync(string id) =>
        _store.Tournaments.GetValueOrDefault(id) ?? await _store.FetchTournamentAsync(id);

    /// <summary>Creates entry options for a tournament that is offered outside the lobby.</summary>
    /// <param name="source">Where players find them, for analytics.</param>
    public IReadOnlyList<TournamentEntry> CreateEntries(Tournament tournament, string? source = null) => _offers.CreateEntries(tournament, source);

    /// <summary>Plays one game, from the entry to its result. Completes when the player is back in the menu.</summary>
    /// <param name="source">Where the player found the entry, for analytics.</param>
    public Task PlayAsync(TournamentEntry entry, string? source = null)
    {
        LastEntry = entry;
        entry.Source = source ?? entry.Source;
        return _game.PlayAsync(entry);
    }

    /// <summary>Shows a room's result or current ranking.</summary>
    public void ShowResult(Participation participation) => _resultRequested.Notify(participation);

    /// <summary>Claims the prizes of all ranked rooms.</summary>
    public Task ClaimAllAsync() => _claims.ClaimAllAsync();
}
