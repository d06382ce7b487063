using Velkor.Zentrix.Net.Json;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Events;

/// <summary>The running events, polled from the server.</summary>
public sealed class GameEvents(Session session, PlayerTournaments tournaments) : BaseDisposable
{
    const double MinutesBetweenUpdates = 3;

    /// <summary>Delay after the end of an event, until the server has started the next one.</summary>
    const double SecondsAfterEnd = 10;

    readonly ObservableValue<IReadOnlyList<GameEvent>> _running = new([]);

    /// <summary>In the server's order.</summary>
    public IReadOnlyObservableValue<IReadOnlyList<GameEvent>> Running => _running;

    public async Task LoadAsync()
    {
        await UpdateAsync();
        Own(new PollingTimer(MinutesBetweenUpdates * 60, session.IsInMenu, UpdateAsync, GetSecondsUntilEnd));
    }

    protected override void OnDispose() => _running.Dispose();

    async Task UpdateAsync()
    {
        var responses = await WhileAlive(session.Server.RequestAsync<List<GameEventResponseData>>("event/list"));
        var events = new List<GameEvent>();
        foreach (var response in responses.Where(response => response.Enabled))
            if (await ResponseReader.TryReadAsync(() => ReadAsync(response)) is { IsRunning: true } gameEvent) events.Add(gameEvent);
        // Notify subscribers only of changes, so that the player isn't disturbed.
        if (!events.SequenceEqual(_running.Value)) _running.Value = events;
    }

    double GetSecondsUntilEnd() => _running.Value
        .Select(gameEvent => (gameEvent.End - App.Clock.UtcNow).TotalSeconds + SecondsAfterEnd)
        .DefaultIfEmpty(double.PositiveInfinity).Min();

    /// <summary>Returns null for an event that can't be offered.</summary>
    async Task<GameEvent?> ReadAsync(GameEventResponseData response)
    {
        var start = DateTimeOffset.FromUnixTimeSeconds(response.StartDate);
        var end = response.EndDate > 0 ? DateTimeOffset.FromUnixTimeSeconds(response.EndDate) : DateTimeOffset.MaxValue;
        var (id, name) = (response.Id, response.Name ?? "");
        switch (response.Type)
        {
            case "tournament":
                return new TournamentEvent(id, name, start, end, await WhileAlive(tournaments.GetAsync(Read<TournamentGameEventResponseData>(response).TournamentId)));
            case "trophy_road":
                return RewardReader.TryRead("\"Trophy Road\" event", () => ReadTrophyRoad(response)) is null ? null : new TrophyRoadEvent(id, name, start, end);
            default:
                throw new InvalidDataException($"Can't read GameEvent Response data! GameEvents doesn't support type=\"{response.Type}\"");
        }
    }

    static T Read<T>(GameEventResponseData response) =>
        JsonConverter.DeserializeFromJson<T>($"{response.Data}", JsonSettings.SnakeCaseSerializerSettings) ?? throw new InvalidDataException($"Event {response.Id} has no data");

    /// <summary>Throws if a reward is invalid or unsupported.</summary>
    static TrophyRoadGameEventResponseData ReadTrophyRoad(GameEventResponseData response)
    {
        var road = Read<TrophyRoadGameEventResponseData>(response);
        foreach (var reward in road.Levels.SelectMany(level => level.Rewards)) RewardItem.Read(reward);
        return road;
    }
}
