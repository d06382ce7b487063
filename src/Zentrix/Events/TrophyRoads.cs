using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Events;

/// <summary>The player's progress in all running events with their own levels. Experience counts for each of these events.</summary>
public sealed class TrophyRoads : BaseDisposable
{
    readonly Session _session;
    readonly GameEvents _events;
    IReadOnlyList<TrophyRoad> _roads = [];

    public TrophyRoads(Session session, PlayerProgress progress, GameEvents events)
    {
        (_session, _events) = (session, events);
        Own(progress.PointsWon.Subscribe(points => Gain(road => road.Add(points))));
        Own(progress.PercentWon.Subscribe(percent => Gain(road => road.AddPercent(percent))));
    }

    /// <summary>Loads the progress once. After that, it is calculated from the player's own games.</summary>
    public async Task LoadAsync() =>
        Apply(await WhileAlive(_session.Server.RequestAsync<List<TrophyRoadParticipationResponseData>>("trophy-road/participations/active")));

    /// <summary>Returns null if the player doesn't take part in the event.</summary>
    public TrophyRoad? Find(TrophyRoadEvent trophyRoadEvent) => _roads.FirstOrDefault(road => road.EventId == trophyRoadEvent.Id);

    internal void Apply(IEnumerable<TrophyRoadParticipationResponseData> responses) => _roads = [.. responses.Select(response => new TrophyRoad(
        response.EventId, response.MinGamesCount, [.. (response.Levels ?? []).Select(level => level.Experience)], response.Experience))];

    void Gain(Action<TrophyRoad> add)
    {
        foreach (var trophyRoadEvent in _events.Running.Value.OfType<TrophyRoadEvent>())
        {
            if (Find(trophyRoadEvent) is not { } road || _session.Player.GamesCount.Value < road.GamesNeeded) continue;
            var before = road.Experience.Value;
            add(road);
            var now = road.Experience.Value;
            if (now != before) _session.Analytics.TrophyRoadExp((uint)road.Level, trophyRoadEvent.Start.UtcDateTime, trophyRoadEvent.Id, before, now);
        }
    }
}
