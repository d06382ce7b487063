/*
 * Keeps AllTournaments, the list of entries offered to the player, in step with the
 * CombinedTournaments map. The constructor subscribes to the map's changes and to the player's
 * level, then makes entries for what is already there. CreateEntries turns one tournament into
 * zero or more entries, which AddEntries puts into the list and RemoveEntries takes out and
 * disposes. Refresh ends such a change by setting the locks and running the list command.
 */
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments;

/// <summary>Lists the ways into the tournaments on offer: the free one, and one for each price.</summary>
public sealed class TournamentSelectorPm : BaseDisposable
{
    readonly Ctx _ctx;

    public readonly record struct Ctx
    {
        /// <summary>
        /// Keyed by tournament id, since RemoveEntries compares the removed key with
        /// MultipassData.id of the entries.
        /// </summary>
        public required ReadOnlyObservableMap<string, MultipassTournamentData> CombinedTournaments { get; init; }

        /// <summary>The result; its entries belong to this object.</summary>
        public required ObservableList<TournamentInfoData> AllTournaments { get; init; }

        public required ObservableCommand RefreshTournamentsUiListCommand { get; init; }
        public required ReadOnlyObservableValue<uint> PlayerLevel { get; init; }
    }

    public TournamentSelectorPm(Ctx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.CombinedTournaments.ObserveAdd().Subscribe(added =>
        {
            AddEntries(added.Value);
            Refresh();
        }));
        AddUnsafe(ctx.CombinedTournaments.ObserveReplace().Subscribe(replaced => OnReplaceTournament(replaced.NewValue)));
        AddUnsafe(ctx.CombinedTournaments.ObserveRemove().Subscribe(removed =>
        {
            RemoveEntries(removed.Key);
            Refresh();
        }));
        AddUnsafe(ctx.CombinedTournaments.ObserveReset().Subscribe(Clear));
        // A new level changes no price, so just the locks move and the list command isn't run.
        AddUnsafe(ctx.PlayerLevel.SubscribeToChanges(_ => UpdateLocks()));
        // Tournaments that came before the subscriptions are added here, with a single Refresh for
        // the lot.
        foreach (var tournament in ctx.CombinedTournaments.Values) AddEntries(tournament);
        Refresh();
    }

    protected override void OnDispose() => Clear();

    /// <summary>The server is asked every few minutes, but its offers seldom change: screens needn't build their lists anew then.</summary>
    void OnReplaceTournament(MultipassTournamentData tournament)
    {
        var entries = GetEntries(tournament.id);
        // Builds trial entries from the new data and compares them, in order, by theme and price.
        // If they match, the listed entries stay and their free-entry timers take the new time.
        if (entries.Select(GetOffer).SequenceEqual(CreateEntries(tournament).Select(GetOffer)))
        {
            foreach (var entry in entries) entry.EntryTimerData?.UpdateFromUnixEpoch(tournament.adStartAvailableAt);
            UpdateLocks();
            return;
        }
        RemoveEntries(tournament.id);
        AddEntries(tournament);
        Refresh();
    }

    /// <summary>
    /// Copies the matches to an array, so RemoveEntries can take them out of the list while
    /// looping.
    /// </summary>
    TournamentInfoData[] GetEntries(string tournamentId) =>
        [.. _ctx.AllTournaments.Where(entry => entry.MultipassData.id == tournamentId)];

    void AddEntries(MultipassTournamentData tournament)
    {
        foreach (var entry in CreateEntries(tournament)) _ctx.AllTournaments.Add(entry);
    }

    void RemoveEntries(string tournamentId)
    {
        foreach (var entry in GetEntries(tournamentId))
        {
            _ctx.AllTournaments.Remove(entry);
            entry.Dispose();
        }
    }

    /// <summary>
    /// Also runs on disposal. The command follows once the list is empty, so its listeners find no
    /// disposed entries there.
    /// </summary>
    void Clear()
    {
        foreach (var entry in _ctx.AllTournaments) entry.Dispose();
        _ctx.AllTournaments.Clear();
        Refresh();
    }

    /// <summary>
    /// Locks come first, so that listeners to the command read current ones.
    /// </summary>
    void Refresh()
    {
        UpdateLocks();
        _ctx.RefreshTournamentsUiListCommand.Execute();
    }

    void UpdateLocks()
    {
        // Reaching the level is enough: level 5 opens an unlockLevel of 5, level 4 does not.
        foreach (var entry in _ctx.AllTournaments)
            entry.IsLockedByPlayerLevel.Value = _ctx.PlayerLevel.Value < entry.MultipassData.unlockLevel;
    }

    static IEnumerable<TournamentInfoData> CreateEntries(MultipassTournamentData tournament)
    {
        var cost = tournament.entryCost;
        // Take a price of 3 tokens with advertisements allowed. Without options this gives a
        // yellow and a green entry at 3 tokens, both free. Options of 2 tokens and of 4 tickets
        // give the yellow entry, then a green and a blue one that are not free.
        if (cost.adAllowed) yield return CreateEntry(tournament, TournamentTheme.YellowTheme, cost.tokens, cost.tickets, isFree: true);
        if (cost.options is not { Length: > 0 } options)
        {
            // Where advertisements are allowed, the tournament's own price is the price of a free entry too.
            if (GetTheme(cost.tokens, cost.tickets) is not TournamentTheme.None and var theme)
                yield return CreateEntry(tournament, theme, cost.tokens, cost.tickets, isFree: cost.adAllowed);
            yield break;
        }
        // An option that costs nothing has the theme None and makes no entry.
        foreach (var option in options)
            if (GetTheme(option.tokens, option.tickets) is not TournamentTheme.None and var theme)
                yield return CreateEntry(tournament, theme, option.tokens, option.tickets, isFree: false);
    }

    /// <summary>
    /// Entries that aren't free get no timer, hence the null check where timers are updated.
    /// </summary>
    static TournamentInfoData CreateEntry(
        MultipassTournamentData tournament, TournamentTheme theme, double tokens, uint tickets, bool isFree) => new()
    {
        MultipassData = tournament,
        TournamentTheme = theme,
        IsAdsEntry = isFree,
        HardEntryFee = tokens,
        GemsEntryFee = tickets,
        EntryTimerData = isFree ? new(tournament.adStartAvailableAt) : null,
    };

    /// <summary>
    /// The theme depends on which currencies the price uses, not on the amounts.
    /// </summary>
    static TournamentTheme GetTheme(double tokens, uint tickets) => (tokens > 0, tickets > 0) switch
    {
        (true, true) => TournamentTheme.GreenBlueTheme,
        (true, false) => TournamentTheme.GreenTheme,
        (false, true) => TournamentTheme.BlueTheme,
        _ => TournamentTheme.None,
    };

    /// <summary>
    /// The price is part of the offer because the theme alone would miss a change from 2 tokens to
    /// 3.
    /// </summary>
    static (TournamentTheme Theme, double Tokens, uint Tickets) GetOffer(TournamentInfoData entry) =>
        (entry.TournamentTheme, entry.HardEntryFee, entry.GemsEntryFee);
}
