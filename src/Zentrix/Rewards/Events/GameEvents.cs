using Velkor.Zentrix.Net.Json;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Rewards.Events;

/// <summary>What is on now, as the server has it.</summary>
public sealed class GameEvents(Session session, PlayerTournaments tournaments) : BaseDisposable
{
    const double UPDATE_PERIOD_DURATION_MINUTES = 3;

    /// <summary>The next event has begun by then.</summary>
    const double SecondsAfterEnd = 10;

    readonly ObservableValue<IReadOnlyList<GameEvent>> _running = new([]);

    /// <summary>In the server's order.</summary>
    public ReadOnlyObservableValue<IReadOnlyList<GameEvent>> Running => _running;

    public async Task LoadAsync()
    {
        await UpdateAsync();
        AddUnsafe(new UpdateTimer(UPDATE_PERIOD_DURATION_MINUTES * 60, session.IsInMenu, UpdateAsync, GetSecondsUntilEnd));
    }

    protected override void OnDispose() => _running.Dispose();

    async Task UpdateAsync()
    {
        var answers = await Keep(session.Server.AskAsync<List<GameEventResponseData>>("event/list"));
        var events = new List<GameEvent>();
        foreach (var answer in answers.Where(answer => answer.enabled))
            if (await AnswerReader.TryReadAsync(() => ReadAsync(answer)) is { IsOn: true } running) events.Add(running);
        // Who looks at them isn't disturbed while nothing changes.
        if (!events.SequenceEqual(_running.Value)) _running.Value = events;
    }

    double GetSecondsUntilEnd() => _running.Value
        .Select(running => (running.End - App.Clock.UtcNow).TotalSeconds + SecondsAfterEnd)
        .DefaultIfEmpty(double.PositiveInfinity).Min();

    /// <summary>Empty for an event that can't be offered.</summary>
    async Task<GameEvent?> ReadAsync(GameEventResponseData answer)
    {
        var start = DateTimeOffset.FromUnixTimeSeconds(answer.start_date);
        var end = answer.end_date > 0 ? DateTimeOffset.FromUnixTimeSeconds(answer.end_date) : DateTimeOffset.MaxValue;
        var (id, name) = (answer.id, answer.name ?? "");
        switch (answer.type)
        {
            case "tournament":
                return new TournamentEvent(id, name, start, end, await Keep(tournaments.GetAsync(Read<TournamentGameEventResponseData>(answer).tournament_id)));
            case "trophy_road":
                return OfferReading.TryRead("\"Trophy Road\" event", () => ReadTrophyRoad(answer)) is null ? null : new TrophyRoadEvent(id, name, start, end);
            default:
                throw new InvalidDataException($"Can't read GameEvent Response data! GameEvents doesn't support type=\"{answer.type}\"");
        }
    }

    static T Read<T>(GameEventResponseData answer) =>
        (answer.data is null ? default : answer.data.ToObject<T>()) ?? throw new InvalidDataException($"Event {answer.id} has no data");

    static TrophyRoadGameEventResponseData? ReadTrophyRoad(GameEventResponseData answer)
    {
        var road = Read<TrophyRoadGameEventResponseData>(answer);
        foreach (var reward in road.levels.SelectMany(level => level.rewards)) RewardItem.Read(reward);
        return road;
    }
}
