using Velkor.Zentrix.Account;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Tournaments;

/// <summary>Claims the prize of each room as soon as it is ranked, or of all of them on request.</summary>
public sealed class PrizeClaims(
    Session session, PlayerProfile profile, PlayerProgress progress, TournamentStore store) : BaseDisposable
{
    readonly HashSet<string> _claimProcesses = [];

    // The server may have paid, and then it doesn't mention these rooms any more.
    readonly Dictionary<string, Wish> _unanswered = [];
    Wish _claimAll = new();
    string[] _unansweredAll = [];

    /// <summary>From now on. What was there before is left to <see cref="ClaimAllAsync"/>, when the player can be told of it.</summary>
    public void ClaimWhatComes()
    {
        AddUnsafe(store.Participations.ObserveAdd().Subscribe(added => TryClaimParticipation(added.Value)));
        AddUnsafe(store.Participations.ObserveReplace().Subscribe(replaced => TryClaimParticipation(replaced.NewValue)));
        AddUnsafe(store.Updated.Subscribe(RepeatUnansweredClaims));
    }

    public async Task ClaimAllAsync()
    {
        // The same request again is answered as the first one was.
        var ids = _unansweredAll.Length > 0 ? _unansweredAll : [.. store.Participations.Values
            .Where(participation => participation.state.Value == ParticipationState.Results)
            .Select(participation => participation.id)];
        _unansweredAll = ids;
        try
        {
            var answer = await Keep(session.Server.AskAsync<ClaimAllResponseData>(
                "multipass-tournament/participation/claim-slice-v2", new { participation_ids = ids }, _claimAll = _claimAll.For(ids)));
            _unansweredAll = [];
            await profile.TakeBalanceAsync(answer.balance is { IsEmpty: false } ? answer.balance : null, null, _claimAll);
            foreach (var id in answer.ids)
                if (store.Participations.TryGetValue(id, out var participation)) SetClaimed(participation);
        }
        catch (ApiResonseException error) when (error.IsRefusal)
        {
            _unansweredAll = [];
        }
        catch (Exception)
        {
            // The connection has logged it.
        }
    }

    async void TryClaimParticipation(Participation participation)
    {
        var id = participation.id;
        if (participation.state.Value != ParticipationState.Results || !_claimProcesses.Add(id)) return;
        try
        {
            if (!_unanswered.TryGetValue(id, out var key)) _unanswered[id] = key = new();
            var answer = await Keep(session.Server.AskAsync<ClaimResponseData>(
                "multipass-tournament/participation/claim", new { participation_id = id }, key));
            _unanswered.Remove(id);
            await profile.TakeBalanceAsync(answer.balance, participation.tournament.ToChange("tour_common", participation.matchmakingDivision) with
            {
                RoomId = participation.roomId,
            }, key);
            SetClaimed(participation);
        }
        catch (ApiResonseException error) when (error.IsRefusal)
        {
            // It was claimed before, from another device perhaps.
            _unanswered.Remove(id);
            await Session.TryAsync(profile.UpdateBalanceAsync);
            MarkClaimed(participation);
        }
        catch (Exception error)
        {
            Debug.LogError(
                $"An error occurred while trying to claim participation with id:\"{id}\" for tournament:\"{participation.tournament.id}\" {error}");
        }
        _claimProcesses.Remove(id);
    }

    void RepeatUnansweredClaims()
    {
        foreach (var id in _unanswered.Keys.ToArray())
            if (store.Participations.TryGetValue(id, out var participation)) TryClaimParticipation(participation);
        if (_unansweredAll.Length > 0) _ = ClaimAllAsync();
    }

    void SetClaimed(Participation participation)
    {
        if (participation.state.Value == ParticipationState.Claimed) return;
        var reward = participation.ownPrize;
        if (reward.experiencePercent > 0) progress.Gain(reward.experiencePercent);
        else if (reward.experience > 0) progress.PointsWon.Notify(reward.experience);
        session.Analytics.RoomEnd(participation);
        MarkClaimed(participation);
    }

    void MarkClaimed(Participation participation)
    {
        participation.state.Value = ParticipationState.Claimed;
        if (store.Participations.ContainsKey(participation.id)) store.Participations[participation.id] = participation;
    }
}
