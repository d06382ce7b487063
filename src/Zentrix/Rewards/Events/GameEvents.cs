/*
 * Asks the server for its events, turns each enabled answer into a GameEvent and publishes the
 * list through Running. LoadAsync does the first update itself and then hands UpdateAsync to a
 * polling timer, along with the time until the next event ends. ReadAsync picks the kind of event
 * by the answer's type, and checks its data before the event is offered.
 */
using Velkor.Zentrix.Net.Json;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Rewards.Events;

/// <summary>The running events, polled from the server.</summary>
public sealed class GameEvents(Session session, PlayerTournaments tournaments) : BaseDisposable
{
    const double MinutesBetweenUpdates = 3;

    /// <summary>Delay after the end of an event, until the server has started the next one.</summary>
    const double SecondsAfterEnd = 10;

    readonly ObservableValue<IReadOnlyList<GameEvent>> _running = new([]);

    /// <summary>In the server's order.</summary>
    public ReadOnlyObservableValue<IReadOnlyList<GameEvent>> Running => _running;

    /// <summary>
    /// Call this once, since each call adds another timer. If the first update throws, no timer is
    /// started.
    /// </summary>
    public async Task LoadAsync()
    {
        await UpdateAsync();
        Own(new PollingTimer(MinutesBetweenUpdates * 60, session.IsInMenu, UpdateAsync, GetSecondsUntilEnd));
    }

    protected override void OnDispose() => _running.Dispose();

    async Task UpdateAsync()
    {
        var answers = await WhileAlive(session.Server.RequestAsync<List<GameEventResponseData>>("event/list"));
        var events = new List<GameEvent>();
        // Answers are read one after another, which keeps the server's order. An answer that gives
        // null or an event that isn't running is left out, and the others still count.
        foreach (var answer in answers.Where(answer => answer.Enabled))
            if (await ResponseReader.TryReadAsync(() => ReadAsync(answer)) is { IsRunning: true } gameEvent) events.Add(gameEvent);
        // Notify subscribers only of changes, so that the player isn't disturbed.
        if (!events.SequenceEqual(_running.Value)) _running.Value = events;
    }

    /// <summary>
    /// The earliest end decides: with events ending in 60 and 300 seconds, the result is 70.
    /// Without events it is infinity, so no end shortens the wait.
    /// </summary>
    double GetSecondsUntilEnd() => _running.Value
        .Select(gameEvent => (gameEvent.End - App.Clock.UtcNow).TotalSeconds + SecondsAfterEnd)
        .DefaultIfEmpty(double.PositiveInfinity).Min();

    /// <summary>Returns null for an event that can't be offered.</summary>
    async Task<GameEvent?> ReadAsync(GameEventResponseData answer)
    {
        var start = DateTimeOffset.FromUnixTimeSeconds(answer.StartDate);
        // GameEvent.TimeLeft tests for this same greatest date and then shows no time, so both
        // places must use the same value.
        var end = answer.EndDate > 0 ? DateTimeOffset.FromUnixTimeSeconds(answer.EndDate) : DateTimeOffset.MaxValue;
        var (id, name) = (answer.Id, answer.Name ?? "");
        switch (answer.Type)
        {
            case "tournament":
                return new TournamentEvent(id, name, start, end, await WhileAlive(tournaments.GetAsync(Read<TournamentGameEventResponseData>(answer).TournamentId)));
            case "trophy_road":
                // The road is read only to find out whether it can be shown; the event itself
                // carries no levels or rewards.
                return RewardReader.TryRead("\"Trophy Road\" event", () => ReadTrophyRoad(answer)) is null ? null : new TrophyRoadEvent(id, name, start, end);
            default:
                throw new InvalidDataException($"Can't read GameEvent Response data! GameEvents doesn't support type=\"{answer.Type}\"");
        }
    }

    /// <summary>
    /// The shape of Data depends on the event's type, so it is turned back into text and parsed as
    /// T here. A null result throws, so callers never get null.
    /// </summary>
    static T Read<T>(GameEventResponseData answer) =>
        JsonConverter.DeserializeFromJson<T>($"{answer.Data}", JsonSettings.SnakeCaseSerializerSettings) ?? throw new InvalidDataException($"Event {answer.Id} has no data");

    static TrophyRoadGameEventResponseData? ReadTrophyRoad(GameEventResponseData answer)
    {
        var road = Read<TrophyRoadGameEventResponseData>(answer);
        // The items are thrown away: this loop only tests that every reward of every level can be
        // read.
        foreach (var reward in road.Levels.SelectMany(level => level.Rewards)) RewardItem.Read(reward);
        return road;
    }
}
