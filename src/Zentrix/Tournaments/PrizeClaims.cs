using Velkor.Zentrix.Account;
using Velkor.Zentrix.Progress;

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
    public void StartAutoClaim() => Own(store.Participations.ObserveSet().Subscribe(ClaimAsync));

    public async Task ClaimAllAsync()
    {
        var rooms = store.Participations.Values.Where(TryBegin).ToArray();
        if (rooms.Length == 0) return;
        var answer = await WhileAlive(profile.ClaimPrizeAsync<ClaimAllResponseData>(
            "multipass-tournament/participation/claim-slice-v2", new { participation_ids = rooms.Select(room => room.Id) }));
        foreach (var room in rooms)
        {
            _pending.Remove(room.Id);
            if (answer?.Ids?.Contains(room.Id) == true) TakePrize(room);
            else ClaimAsync(room);
        }
    }

    async void ClaimAsync(Participation room)
    {
        if (!TryBegin(room)) return;
        var answer = await WhileAlive(profile.ClaimPrizeAsync<PrizeResponseData>(
            "multipass-tournament/participation/claim", new { participation_id = room.Id },
            room.Tournament.ToChange("tour_common", room.MatchmakingDivision) with { RoomId = room.RoomId },
            $"An error occurred while trying to claim participation with id:\"{room.Id}\" for tournament:\"{room.Tournament.Id}\""));
        _pending.Remove(room.Id);
        if (answer is not null) TakePrize(room);
        // The prize was already claimed, perhaps on another device.
        else SetClaimed(room);
    }

    bool TryBegin(Participation room) => room.State.Value == ParticipationState.Results && _pending.Add(room.Id);

    void TakePrize(Participation room)
    {
        var prize = room.OwnPrize;
        if (prize.ExperiencePercent > 0) _ = progress.GainAsync(prize.ExperiencePercent);
        else if (prize.Experience > 0) progress.PointsWon.Notify(prize.Experience);
        session.Analytics.RoomEnd(room);
        SetClaimed(room);
    }

    void SetClaimed(Participation room)
    {
        room.State.Value = ParticipationState.Claimed;
        if (store.Participations.ContainsKey(room.Id)) store.Participations[room.Id] = room;
    }
}
