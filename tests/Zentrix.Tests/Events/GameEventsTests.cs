using LocalServer;
using Velkor.Engine;
using Velkor.Zentrix.Events;
using Zentrix.Tests.Net;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Events;

public sealed class GameEventsTests : IDisposable
{
    const string GoodRoad = """{"levels": [{"experience": 10, "secret": true, "rewards": [{"type": "ticket", "amount": 5}]}]}""";

    readonly OnlineGame _online = new();
    readonly TournamentFixture _fixture;
    readonly GameEvents _events;

    public GameEventsTests()
    {
        _fixture = new TournamentFixture(_online).Open();
        _events = new(_fixture.Session, _fixture.Tournaments);
    }

    [Fact]
    public void The_weekly_event_starts_again_when_it_ends()
    {
        _online.Await(_events.LoadAsync());
        var first = Assert.IsType<TournamentEvent>(Assert.Single(_events.Running.Value));
        Assert.NotEmpty(first.Tournament.Prizes);

        _online.Game.Time.Advance((first.End - App.Clock.UtcNow).TotalSeconds + 11);
        _online.WaitUntil(() => _events.Running.Value[0] != first);
        Assert.Equal((first.Id, first.End), (_events.Running.Value[0].Id, _events.Running.Value[0].Start));
    }

    [Fact]
    public void Using_the_free_entry_of_an_event_closes_only_that_entry()
    {
        _online.Await(_events.LoadAsync());
        var tournament = ((TournamentEvent)_events.Running.Value[0]).Tournament;
        _fixture.Start(_fixture.Tournaments.CreateEntries(tournament)[0]);
        _online.WaitUntil(() => _fixture.Game is not null);
        Assert.Equal([false, true], _fixture.Tournaments.CreateEntries(tournament).Select(entry => entry.IsOpen));
    }

    [Theory]
    [InlineData("trophy_road", GoodRoad, -1, 1, "a")]
    [InlineData("trophy_road", GoodRoad, -1, 0, "a")]
    [InlineData("trophy_road", GoodRoad, 1, 2, "")]
    [InlineData("trophy_road", GoodRoad, -2, -1, "")]
    [InlineData("trophy_road", """{"levels": [{"rewards": [{"type": "castle", "amount": 1}]}]}""", -1, 1, "")]
    [InlineData("trophy_road", """{"levels": [{"experience": 10}]}""", -1, 1, "")]
    [InlineData("trophy_road", "{}", -1, 1, "")]
    [InlineData("tournament", "{}", -1, 1, "")]
    [InlineData("tournament", """{"tournament_id": "unheard-of"}""", -1, 1, "")]
    [InlineData("tournament", """{"tournament_id": "sunrise-cup"}""", -1, 1, "a")]
    [InlineData("castle", "{}", -1, 1, "")]
    public void Invalid_future_and_ended_events_are_left_out(string type, string data, int startHour, int endHour, string expected)
    {
        Respond(Describe("a", type, data, startHour, endHour), Describe("b", "castle", "{}", -1, 1).Replace("true", "false"), Describe("c", "trophy_road", GoodRoad, -1, 1));
        _online.Await(_events.LoadAsync());
        Assert.Equal($"{expected}c", string.Concat(_events.Running.Value.Select(running => running.Id)));
    }

    [Fact]
    public void A_lost_connection_fails_the_load_instead_of_dropping_the_event()
    {
        _online.Faults.Always("multipass-tournament/info", Fault.LoseResponse);
        Assert.Throws<HttpRequestException>(() => _online.Await(_events.LoadAsync()));
        _online.Faults.Clear();
        _online.Await(_events.LoadAsync());
        Assert.Single(_events.Running.Value);
    }

    [Fact]
    public void Experience_counts_on_the_roads_of_running_events()
    {
        Respond(Describe("road", "trophy_road", GoodRoad, -1, 1));
        _online.Faults.Always("trophy-road/participations/active", Fault.Respond(
            """{"success": true, "result": [{"id": "1", "event_id": "road", "min_games_count": 2, "experience": 90, "levels": [{"experience": 100}, {"experience": 300}, {"experience": 400}]}]}"""));
        _online.Await(_events.LoadAsync());
        var progress = _fixture.Progress;
        using var roads = new TrophyRoads(_fixture.Session, progress, _events);
        _online.Await(roads.LoadAsync());
        var road = roads.Find((TrophyRoadEvent)_events.Running.Value[0])!;

        progress.PointsWon.Notify(250);
        Assert.Equal(90u, road.Experience.Value);
        _fixture.Session.Player.GamesCount.Value = 2;
        progress.PointsWon.Notify(250);
        Assert.Equal((340u, 2, 0.4f), (road.Experience.Value, road.Level, road.Progress));
        progress.PercentWon.Notify(50);
        Assert.Equal((390u, 0.9f), (road.Experience.Value, road.Progress));
        progress.PercentWon.Notify(70);
        Assert.Equal((400u, 3, 1f), (road.Experience.Value, road.Level, road.Progress));
    }

    public void Dispose()
    {
        _events.Dispose();
        _fixture.Dispose();
        _online.Dispose();
    }

    void Respond(params string[] events) =>
        _online.Faults.Always("event/list", Fault.Respond($$"""{"success": true, "result": [{{string.Join(", ", events)}}]}"""));

    /// <summary>The hours are relative to now; an end of 0 means no end.</summary>
    static string Describe(string id, string type, string data, int startHour, int endHour) =>
        $$"""{"id": "{{id}}", "name": "{{id}}", "type": "{{type}}", "start_date": {{At(startHour)}}, "end_date": {{(endHour == 0 ? 0 : At(endHour))}}, "enabled": true, "data": {{data}}}""";

    static long At(int hour) => App.Clock.UtcNow.AddHours(hour).ToUnixTimeSeconds();
}
