/*
 * Turns ranked participations into paid prizes. Adding or replacing an entry in the Participations
 * map leads to TryClaimParticipation, which acts on the Results state, asks the server, then
 * applies the experience, reports the room and marks it Claimed. Claims that got no answer keep
 * their key in _unanswered and are repeated whenever RepositoryUpdated fires.
 * OnTryClaimAllParticipations sends one request for all ranked rooms and finishes each confirmed
 * one by the same ApplyClaimedParticipation.
 */
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions.Analytics;
using Velkor.Zentrix.Sessions.Wallet;
using Velkor.Zentrix.Tournaments.Api;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments;

/// <summary>Claims the prize of each room as soon as it is ranked, or of all of them on request.</summary>
public sealed class MultipassTournamentsClaimPm : BaseDisposable
{
    readonly Ctx _ctx;
    /// <summary>
    /// Ids with a single claim under way. Add returns false for an id already present, so a second
    /// notification for the same room sends no second request.
    /// </summary>
    readonly HashSet<string> _claimProcesses = [];
    /// <summary>
    /// Keys of claims that the server has neither confirmed nor refused, whether in flight or
    /// failed. A repeat sends the same key, so that the server can recognise the same claim.
    /// </summary>
    readonly Dictionary<string, IdempotencyKey> _unanswered = [];

    public readonly record struct Ctx
    {
        public required IBalancePM BalancePM { get; init; }
        public required ObservableCommand<uint> ClaimExperienceCommand { get; init; }
        public required PlayerProgress Progress { get; init; }
        public required MultipassTournamentsApiClient APIClient { get; init; }
        public required ObservableMap<string, MultipassTournamentParticipationData> Participations { get; init; }
        public required IReadOnlyReactiveTrigger RepositoryUpdated { get; init; }
        public required ReadOnlyObservableCommand TryClaimAllParticipations { get; init; }
        public required ZentrixAnalyticsService Analytics { get; init; }
    }

    public MultipassTournamentsClaimPm(Ctx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.TryClaimAllParticipations.Subscribe(OnTryClaimAllParticipations));
        AddUnsafe(ctx.Participations.ObserveAdd().Subscribe(added => TryClaimParticipation(added.Value)));
        AddUnsafe(ctx.Participations.ObserveReplace().Subscribe(replaced => TryClaimParticipation(replaced.NewValue)));
        AddUnsafe(ctx.RepositoryUpdated.Subscribe(RepeatUnansweredClaims));
    }

    async void TryClaimParticipation(MultipassTournamentParticipationData participation)
    {
        var id = participation.id;
        if (participation.state.Value != TournamentParticipationState.Results || !_claimProcesses.Add(id)) return;
        try
        {
            // Stored before the request goes out, so that a failure leaves the key behind. If the
            // first try creates a key and times out, the next one finds that key and sends it
            // again; an answer or a refusal removes it.
            if (!_unanswered.TryGetValue(id, out var key)) _unanswered[id] = key = new();
            var answer = await Keep(_ctx.APIClient.ClaimParticipationRewardAsync(id, key));
            // Removed as soon as the answer is there, so that an exception in the steps below
            // doesn't make RepeatUnansweredClaims send a confirmed claim again.
            _unanswered.Remove(id);
            _ctx.BalancePM.CheckBalance(answer.balance, GetBalanceChange(participation));
            ApplyClaimedParticipation(participation);
        }
        catch (ApiResonseException error) when (error.IsRefusal)
        {
            // It was claimed before, from another device perhaps.
            _unanswered.Remove(id);
            SetClaimed(participation);
        }
        catch (Exception error)
        {
            Debug.LogError(
                $"An error occurred while trying to claim participation with id:\"{id}\" for tournament:\"{participation.tournament.id}\" {error}");
        }
        _claimProcesses.Remove(id);
    }

    /// <summary>The server may have paid, and then it doesn't mention these rooms any more.</summary>
    void RepeatUnansweredClaims()
    {
        // Works on a copy of the keys, since a claim that finishes at once removes its key during
        // the loop.
        foreach (var id in _unanswered.Keys.ToArray())
            if (_ctx.Participations.TryGetValue(id, out var participation)) TryClaimParticipation(participation);
    }

    async void OnTryClaimAllParticipations()
    {
        var ids = _ctx.Participations.Values
            .Where(participation => participation.state.Value == TournamentParticipationState.Results)
            .Select(participation => participation.id).ToArray();
        try
        {
            var answer = await Keep(_ctx.APIClient.ClaimParticipationSliceRewardAsync(ids));
            // The pattern passes over a missing balance as well as an empty one, so neither
            // reaches the wallet.
            if (answer.balance is { IsEmpty: false }) _ctx.BalancePM.CheckBalance(answer.balance, null);
            // Only ids the server confirms are applied: with a, b and c sent but a and c returned,
            // b keeps its Results state.
            foreach (var id in answer.ids)
                if (_ctx.Participations.TryGetValue(id, out var participation)) ApplyClaimedParticipation(participation);
        }
        catch (Exception error)
        {
            Debug.LogException(error);
        }
    }

    void ApplyClaimedParticipation(MultipassTournamentParticipationData participation)
    {
        var reward = participation.ownTotalReward;
        // A percentage goes before a fixed amount, and at most one is given: 20 percent with 50
        // points gains the 20 percent, 0 percent with 50 points gives the 50, and two zeros give
        // nothing.
        if (reward.experiencePercent > 0) _ctx.Progress.Gain(reward.experiencePercent);
        else if (reward.experience > 0) _ctx.ClaimExperienceCommand.Execute(reward.experience);
        SendAnalytics(participation);
        SetClaimed(participation);
    }

    void SetClaimed(MultipassTournamentParticipationData participation)
    {
        // Set before the entry is written back, because that write can raise the replace event,
        // and TryClaimParticipation must then see Claimed and stop. A room that has left the map
        // isn't put back.
        participation.state.Value = TournamentParticipationState.Claimed;
        if (_ctx.Participations.ContainsKey(participation.id)) _ctx.Participations[participation.id] = participation;
    }

    void SendAnalytics(MultipassTournamentParticipationData participation)
    {
        var (tournament, reward) = (participation.tournament, participation.ownTotalReward);
        _ctx.Analytics.RoomEnd(
            tournament.id, ZentrixAnalyticsService.GetTranslatedTournamentName(tournament.name), tournament.systemName,
            tournament.game.type.ToString(), participation.id, participation.roomId, participation.roomCreateDateTime,
            participation.roomCloseDateTime, participation.ownBestScore, participation.ownBestPlace, reward.tokens, reward.medals,
            participation.matchmakingDivision.ToAnalyticsString());
    }

    static BalanceAnalytics.CurrencyChangeAnalyticsData GetBalanceChange(MultipassTournamentParticipationData participation)
    {
        var tournament = participation.tournament;
        return new()
        {
            Source = "tour_common",
            TournamentId = tournament.id,
            TournamentName = ZentrixAnalyticsService.GetTranslatedTournamentName(tournament.name),
            TournamentSystemName = tournament.systemName,
            GameType = tournament.game.type.ToString(),
            RoomId = participation.roomId,
            PoolSize = participation.matchmakingDivision.ToAnalyticsString(),
        };
    }
}
