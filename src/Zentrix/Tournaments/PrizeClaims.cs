using Velkor.Zentrix.Account;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Tournaments;

/// <summary>Claims the prize of each room as soon as it is ranked, or of all of them on request.</summary>
public sealed class PrizeClaims(
    Session session, PlayerProfile profile, PlayerProgress progress, TournamentStore store) : BaseDisposable
{
    readonly HashSet<string> _pending = [];

    /// <summary>
    /// Claims prizes automatically from now on. Rooms that were already ranked are left to <see cref="ClaimAllAsync"/>, which is called
    /// when their results can be shown.
    /// </summary>
    public void StartAutoClaim() => Own(store.Participations.ObserveSet().Subscribe(Claim));

    public async Task ClaimAllAsync()
    {
        var participations = store.Participations.Values.Where(TryBegin).ToArray();
        if (participations.Length == 0) return;
        var response = await WhileAlive(profile.ClaimPrizeAsync<ClaimAllResponseData>(
            "multipass-tournament/participation/claim-slice-v2", new { participation_ids = participations.Select(participation => participation.Id) }));
        foreach (var participation in participations)
        {
            _pending.Remove(participation.Id);
            if (response?.Ids?.Contains(participation.Id) == true) TakePrize(participation);
            else Claim(participation);
        }
    }

    async void Claim(Participation participation)
    {
        if (!TryBegin(participation)) return;
        var response = await WhileAlive(profile.ClaimPrizeAsync<PrizeResponseData>(
            "multipass-tournament/participation/claim", new { participation_id = participation.Id },
            participation.Tournament.ToChange("tour_common", participation.MatchmakingDivision) with { RoomId = participation.RoomId },
            $"An error occurred while trying to claim participation with id:\"{participation.Id}\" for tournament:\"{participation.Tournament.Id}\""));
        _pending.Remove(participation.Id);
        if (response is not null) TakePrize(participation);
        // The prize was already claimed, perhaps on another device.
        else SetClaimed(participation);
    }

    bool TryBegin(Participation participation) => participation.State.Value == ParticipationState.Results && _pending.Add(participation.Id);

    void TakePrize(Participation participation)
    {
        var prize = participation.OwnPrize;
        if (prize.ExperiencePercent > 0) _ = progress.GainAsync(prize.ExperiencePercent);
        else if (prize.Experience > 0) progress.PointsWon.Notify(prize.Experience);
        session.Analytics.RoomEnd(participation);
        SetClaimed(participation);
    }

    void SetClaimed(Participation participation)
    {
        participation.State.Value = ParticipationState.Claimed;
        if (store.Participations.ContainsKey(participation.Id)) store.Participations[participation.Id] = participation;
    }
}
