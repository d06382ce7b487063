using Velkor.Zentrix.Config;
using Velkor.Zentrix.Games;

namespace Velkor.Zentrix.Tournaments;

/// <summary>
/// Offers the tournaments that are in the player's configuration and enabled on the server. Each has a free entry, if allowed, and one
/// entry per price.
/// </summary>
public sealed class TournamentOffers(
    Configuration configuration, TournamentStore store, IReadOnlyObservableValue<uint> playerLevel) : BaseDisposable
{
    readonly ReactiveTrigger _changed = new();

    // Snapshot of the displayed values of each tournament, to detect changes. The store updates tournaments in place.
    readonly Dictionary<string, string> _shown = [];

    /// <summary>Whether an ad is required before a free game.</summary>
    public Func<GameData, bool> RequiresAd { get; init; } = _ => false;

    public ObservableMap<string, Tournament> Offered { get; } = new();

    public ObservableList<TournamentEntry> Entries { get; } = [];

    public IReadOnlyReactiveTrigger Changed => _changed;

    IReadOnlyList<string> OfferedIds => configuration.Tournaments.Ids ?? [];

    /// <summary>Offers each tournament as soon as it is loaded, without waiting for the others.</summary>
    public void Start()
    {
        Own(store.Tournaments.ObserveAdd().Subscribe(added => TryOffer(added.Value)));
        Own(store.Tournaments.ObserveReplace().Subscribe(replaced => OnReplaced(replaced.NewValue)));
        Own(store.Tournaments.ObserveRemove().Subscribe(removed => StopOffering(removed.Key)));
        Own(playerLevel.SubscribeToChanges(_ => UpdateLocks()));
        Own(configuration.Global.Subscribe(_ => Update()));
    }

    public IReadOnlyList<TournamentEntry> CreateEntries(Tournament tournament, string? source = null)
    {
        TournamentEntry[] entries = [.. CreateEntryOptions(tournament)];
        foreach (var entry in entries)
        {
            entry.Source = source;
            entry.RequiresAd = () => entry.IsFree && RequiresAd(tournament.Game);
            UpdateLock(entry);
        }
        return entries;
    }

    protected override void OnDispose()
    {
        foreach (var entry in Entries) entry.Dispose();
        Entries.Clear();
        Offered.Clear();
    }

    bool IsOffered(Tournament tournament) => tournament.Enabled && OfferedIds.Contains(tournament.Id);

    async void Update()
    {
        foreach (var old in Offered.Values.Where(tournament => !IsOffered(tournament)).ToArray()) StopOffering(old.Id);
        foreach (var id in OfferedIds)
            if (store.Tournaments.TryGetValue(id, out var tournament)) TryOffer(tournament);
        foreach (var id in OfferedIds)
            if (!store.Tournaments.ContainsKey(id)) await FetchAsync(id);
    }

    /// <summary>Errors are logged; the tournament is requested again with the next configuration.</summary>
    async Task FetchAsync(string id)
    {
        try
        {
            await WhileAlive(store.FetchTournamentAsync(id));
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    void TryOffer(Tournament tournament)
    {
        if (!IsOffered(tournament) || Offered.ContainsKey(tournament.Id)) return;
        AddEntries(tournament);
        Offered.Add(tournament.Id, tournament);
        _changed.Notify();
    }

    void StopOffering(string id)
    {
        if (!Offered.ContainsKey(id)) return;
        RemoveEntries(id);
        Offered.Remove(id);
        _changed.Notify();
    }

    /// <summary>
    /// Polling replaces all tournaments but seldom changes them, so the entries are only rebuilt if a displayed value has changed. A
    /// disabled tournament stays until the next configuration.
    /// </summary>
    void OnReplaced(Tournament tournament)
    {
        if (!Offered.ContainsKey(tournament.Id)) return;
        if (_shown[tournament.Id] == Describe(tournament))
        {
            foreach (var entry in Entries)
                if (entry.Tournament == tournament) entry.Timer?.AvailableTime.Value = tournament.NextFreeEntryAt;
            UpdateLocks();
            return;
        }
        RemoveEntries(tournament.Id);
        AddEntries(tournament);
        Offered[tournament.Id] = tournament;
        _changed.Notify();
    }

    void AddEntries(Tournament tournament)
    {
        _shown[tournament.Id] = Describe(tournament);
        foreach (var entry in CreateEntries(tournament)) Entries.Add(entry);
    }

    void RemoveEntries(string tournamentId)
    {
        foreach (var entry in Entries.Where(entry => entry.Tournament.Id == tournamentId).ToArray())
        {
            Entries.Remove(entry);
            entry.Dispose();
        }
    }

    void UpdateLocks()
    {
        foreach (var entry in Entries) UpdateLock(entry);
    }

    void UpdateLock(TournamentEntry entry) => entry.IsLocked.Value = playerLevel.Value < entry.Tournament.UnlockLevel;

    static string Describe(Tournament tournament) => JsonConverter.SerializeToJson(
        new { tournament.Name, tournament.EntryCost, tournament.Prizes, tournament.MaxParticipantCount });

    static IEnumerable<TournamentEntry> CreateEntryOptions(Tournament tournament)
    {
        var cost = tournament.EntryCost;
        if (cost.AdAllowed) yield return CreateEntry(tournament, EntryTheme.Free, cost.Cash, cost.Gems, isFree: true);
        if (cost.Options is not { Length: > 0 } options)
        {
            // If ads are allowed, the entry at the tournament's own price is free, too.
            if (GetTheme(cost.Cash, cost.Gems) is not EntryTheme.None and var theme)
                yield return CreateEntry(tournament, theme, cost.Cash, cost.Gems, isFree: cost.AdAllowed);
            yield break;
        }
        foreach (var option in options)
            if (GetTheme(option.Cash, option.Gems) is not EntryTheme.None and var theme)
                yield return CreateEntry(tournament, theme, option.Cash, option.Gems, isFree: false);
    }

    static TournamentEntry CreateEntry(Tournament tournament, EntryTheme theme, double cash, uint gems, bool isFree) => new()
    {
        Tournament = tournament,
        Theme = theme,
        IsFree = isFree,
        Cash = cash,
        Gems = gems,
        Timer = isFree ? new(tournament.NextFreeEntryAt) : null,
    };

    static EntryTheme GetTheme(double cash, uint gems) => (cash > 0, gems > 0) switch
    {
        (true, true) => EntryTheme.CashAndGems,
        (true, false) => EntryTheme.Cash,
        (false, true) => EntryTheme.Gems,
        _ => EntryTheme.None,
    };
}
