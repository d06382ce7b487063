using Velkor.Zentrix.Config;

namespace Velkor.Zentrix.Tournaments;

/// <summary>
/// Picks the tournaments on offer, which are those that the player's group has and the server has opened, and lists the ways
/// into them: the free one, and one for each price.
/// </summary>
public sealed class TournamentOffers(
    Configuration configuration, TournamentStore store, ReadOnlyObservableValue<uint> playerLevel) : BaseDisposable
{
    readonly ReactiveTrigger _changed = new();

    // What screens show of each tournament: the record itself is the same one after a change.
    readonly Dictionary<string, string> _shown = [];

    public ObservableMap<string, Tournament> Offered { get; } = new();

    public ObservableList<TournamentEntry> Entries { get; } = [];

    public IReadOnlyReactiveTrigger Changed => _changed;

    IReadOnlyList<string> OfferedIds => configuration.Tournaments.Ids ?? [];

    /// <summary>The player needn't wait for all tournaments to see the first.</summary>
    public void Start()
    {
        AddUnsafe(store.Tournaments.ObserveAdd().Subscribe(added => TryOffer(added.Value)));
        AddUnsafe(store.Tournaments.ObserveReplace().Subscribe(replaced => OnReplaced(replaced.NewValue)));
        AddUnsafe(store.Tournaments.ObserveRemove().Subscribe(removed => Withdraw(removed.Key)));
        AddUnsafe(playerLevel.SubscribeToChanges(_ => UpdateLocks()));
        AddUnsafe(configuration.Global.Subscribe(_ => UpdateAsync()));
    }

    public IReadOnlyList<TournamentEntry> CreateEntries(Tournament tournament)
    {
        TournamentEntry[] entries = [.. FindWays(tournament)];
        foreach (var entry in entries) UpdateLock(entry);
        return entries;
    }

    protected override void OnDispose()
    {
        foreach (var entry in Entries) entry.Dispose();
        Entries.Clear();
        Offered.Clear();
    }

    bool IsOffered(Tournament tournament) => tournament.enabled && OfferedIds.Contains(tournament.id);

    async void UpdateAsync()
    {
        foreach (var old in Offered.Values.Where(tournament => !IsOffered(tournament)).ToArray()) Withdraw(old.id);
        foreach (var id in OfferedIds)
            if (store.Tournaments.TryGetValue(id, out var tournament)) TryOffer(tournament);
        foreach (var id in OfferedIds)
            if (!store.Tournaments.ContainsKey(id)) await FetchAsync(id);
    }

    /// <summary>One that can't be had now is asked for again with the next configuration.</summary>
    async Task FetchAsync(string id)
    {
        try
        {
            await Keep(store.FetchTournamentAsync(id));
        }
        catch (Exception error)
        {
            Debug.LogException(error);
        }
    }

    void TryOffer(Tournament tournament)
    {
        if (!IsOffered(tournament) || Offered.ContainsKey(tournament.id)) return;
        AddEntries(tournament);
        Offered.Add(tournament.id, tournament);
        _changed.Notify();
    }

    void Withdraw(string id)
    {
        if (!Offered.ContainsKey(id)) return;
        RemoveEntries(id);
        Offered.Remove(id);
        _changed.Notify();
    }

    /// <summary>
    /// The server is asked every few minutes, but its offers seldom change: screens needn't build their lists anew then. One
    /// that was closed stays until the next configuration.
    /// </summary>
    void OnReplaced(Tournament tournament)
    {
        if (!Offered.ContainsKey(tournament.id)) return;
        if (_shown[tournament.id] == Describe(tournament))
        {
            foreach (var entry in Entries)
                if (entry.Tournament == tournament) entry.Timer?.AvailableTime.Value = tournament.adStartAvailableAt;
            UpdateLocks();
            return;
        }
        RemoveEntries(tournament.id);
        AddEntries(tournament);
        Offered[tournament.id] = tournament;
        _changed.Notify();
    }

    void AddEntries(Tournament tournament)
    {
        _shown[tournament.id] = Describe(tournament);
        foreach (var entry in CreateEntries(tournament)) Entries.Add(entry);
    }

    void RemoveEntries(string tournamentId)
    {
        foreach (var entry in Entries.Where(entry => entry.Tournament.id == tournamentId).ToArray())
        {
            Entries.Remove(entry);
            entry.Dispose();
        }
    }

    void UpdateLocks()
    {
        foreach (var entry in Entries) UpdateLock(entry);
    }

    void UpdateLock(TournamentEntry entry) => entry.IsLocked.Value = playerLevel.Value < entry.Tournament.unlockLevel;

    static string Describe(Tournament tournament) => JsonConverter.SerializeToJson(
        new { tournament.name, tournament.entryCost, tournament.prizes, tournament.maxParticipantCount });

    static IEnumerable<TournamentEntry> FindWays(Tournament tournament)
    {
        var cost = tournament.entryCost;
        if (cost.adAllowed) yield return CreateEntry(tournament, EntryTheme.Yellow, cost.tokens, cost.tickets, isFree: true);
        if (cost.options is not { Length: > 0 } options)
        {
            // Where advertisements are allowed, the tournament's own price is the price of a free entry too.
            if (GetTheme(cost.tokens, cost.tickets) is not EntryTheme.None and var theme)
                yield return CreateEntry(tournament, theme, cost.tokens, cost.tickets, isFree: cost.adAllowed);
            yield break;
        }
        foreach (var option in options)
            if (GetTheme(option.tokens, option.tickets) is not EntryTheme.None and var theme)
                yield return CreateEntry(tournament, theme, option.tokens, option.tickets, isFree: false);
    }

    static TournamentEntry CreateEntry(
        Tournament tournament, EntryTheme theme, double tokens, uint tickets, bool isFree) => new()
    {
        Tournament = tournament,
        Theme = theme,
        IsFree = isFree,
        Tokens = tokens,
        Gems = tickets,
        Timer = isFree ? new(tournament.adStartAvailableAt) : null,
    };

    static EntryTheme GetTheme(double tokens, uint tickets) => (tokens > 0, tickets > 0) switch
    {
        (true, true) => EntryTheme.GreenBlue,
        (true, false) => EntryTheme.Green,
        (false, true) => EntryTheme.Blue,
        _ => EntryTheme.None,
    };
}
