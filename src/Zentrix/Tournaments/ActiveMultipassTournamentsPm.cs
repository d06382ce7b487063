using Velkor.Zentrix.Config;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments;

/// <summary>Picks the tournaments on offer: those that the player's group has and the server has opened. It fetches what isn't known yet.</summary>
public sealed class ActiveMultipassTournamentsPm : BaseDisposable
{
    readonly Ctx _ctx;

    public readonly record struct Ctx
    {
        public required ReadOnlyObservableValue<GlobalConfiguration?> globalConfiguration { get; init; }
        public required ReadOnlyObservableMap<string, MultipassTournamentData> tournaments { get; init; }
        public required ReadOnlyObservableValue<TournamentGroupConfig> tournamentAbGroupConfig { get; init; }

        /// <summary>The result.</summary>
        public required ObservableMap<string, MultipassTournamentData> combinedTournaments { get; init; }

        public required ObservableCommand<CreateOrUpdateMultipassTournamentOperation.ObservableOperation>
            createOrUpdateTournamentCommand { get; init; }
    }

    public ActiveMultipassTournamentsPm(Ctx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.tournaments.ObserveAdd().Subscribe(added => TryAdd(added.Value)));
        AddUnsafe(ctx.tournaments.ObserveReplace().Subscribe(replaced => OnTournamentReplaced(replaced.NewValue)));
        AddUnsafe(ctx.tournaments.ObserveRemove().Subscribe(removed => ctx.combinedTournaments.Remove(removed.Key)));
        AddUnsafe(ctx.tournaments.ObserveReset().Subscribe(ctx.combinedTournaments.Clear));
        AddUnsafe(ctx.globalConfiguration.Subscribe(_ => UpdateAsync()));
    }

    IReadOnlyList<string> OfferedIds =>
        _ctx.globalConfiguration.Value is null ? [] : _ctx.tournamentAbGroupConfig.Value.Ids ?? [];

    bool IsOffered(MultipassTournamentData tournament) => tournament.enabled && OfferedIds.Contains(tournament.id);

    async void UpdateAsync()
    {
        foreach (var old in _ctx.combinedTournaments.Values.Where(tournament => !IsOffered(tournament)).ToArray())
            _ctx.combinedTournaments.Remove(old.id);
        // The player needn't wait for the others to see these.
        foreach (var id in OfferedIds)
            if (_ctx.tournaments.TryGetValue(id, out var tournament)) TryAdd(tournament);
        foreach (var id in OfferedIds)
            if (!_ctx.tournaments.ContainsKey(id)) await FetchAsync(id);
    }

    /// <summary>One that can't be had now is asked for again with the next configuration.</summary>
    async Task FetchAsync(string id)
    {
        using var operation = new CreateOrUpdateMultipassTournamentOperation.ObservableOperation(id);
        _ctx.createOrUpdateTournamentCommand.Execute(operation);
        try
        {
            await Keep(operation.ToTask());
        }
        catch (Exception error)
        {
            Debug.LogException(error);
        }
    }

    void TryAdd(MultipassTournamentData tournament)
    {
        if (IsOffered(tournament) && !_ctx.combinedTournaments.ContainsKey(tournament.id))
            _ctx.combinedTournaments.Add(tournament.id, tournament);
    }

    // It may cost something else by now. One that was closed stays until the next configuration.
    void OnTournamentReplaced(MultipassTournamentData tournament)
    {
        if (_ctx.combinedTournaments.ContainsKey(tournament.id)) _ctx.combinedTournaments[tournament.id] = tournament;
    }
}
