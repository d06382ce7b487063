using Velkor.Zentrix.Account;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Tournaments;

/// <summary>Claims the prize of each room as soon as it is ranked, or of all of them on request.</summary>
public sealed class PrizeClaims(
    Session session, PlayerProfile profile, PlayerProgress progress, TournamentStore store) : BaseDisposable
{
    readonly HashSet<string> _underWay = [];

    /// <summary>From now on. What was there before is left to <see cref="ClaimAllAsync"/>, when the player can be told of it.</summary>
    public void ClaimWhatComes()
    {
        AddUnsafe(store.Participations.ObserveAdd().Subscribe(added => ClaimAsync(added.Value)));
        AddUnsafe(store.Participations.ObserveReplace().Subscribe(replaced => ClaimAsync(replaced.NewValue)));
    }

    public async Task ClaimAllAsync()
    {
        var rooms = store.Participations.Values.Where(TryBegin).ToArray();
        if (rooms.Length == 0) return;
        var answer = await Keep(profile.ClaimPrizeAsync<ClaimAllResponseData>(
            "multipass-tournament/participation/claim-slice-v2", new { participation_ids = rooms.Select(room => room.id) }));
        foreach (var room in rooms)
        {
            _underWay.Remove(room.id);
            if (answer?.ids.Contains(room.id) == true) TakePrize(room);
            else ClaimAsync(room);
        }
    }

    async void ClaimAsync(Participation room)
    {
        if (!TryBegin(room)) return;
        var answer = await Keep(profile.ClaimPrizeAsync<object>(
            "multipass-tournament/participation/claim", new { participation_id = room.id },
            room.tournament.ToChange("tour_common", room.matchmakingDivision) with { RoomId = room.roomId }));
        _underWay.Remove(room.id);
        if (answer is not null) TakePrize(room);
        // It was claimed before, from another device perhaps.
        else SetClaimed(room);
    }

    bool TryBegin(Participation room) => room.state.Value == ParticipationState.Results && _underWay.Add(room.id);

    void TakePrize(Participation room)
    {
        var prize = room.ownPrize;
        if (prize.experiencePercent > 0) _ = progress.GainAsync(prize.experiencePercent);
        else if (prize.experience > 0) progress.PointsWon.Notify(prize.experience);
        session.Analytics.RoomEnd(room);
        SetClaimed(room);
    }

    void SetClaimed(Participation room)
    {
        room.state.Value = ParticipationState.Claimed;
        if (store.Participations.ContainsKey(room.id)) store.Participations[room.id] = room;
    }
}
