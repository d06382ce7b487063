using Velkor.Engine.Timing;

namespace Engine.Tests.Timing;

public class ClockTests
{
    readonly ManualTime _time = new();
    readonly Clock _clock;
    readonly List<string> _calls = [];

    public ClockTests() => _clock = new(_time);

    string Calls => string.Join(" ", _calls);

    [Fact]
    public void Due_calls_come_by_moment_then_by_creation()
    {
        _clock.Game.After(0.08, Note("late"));
        _clock.Game.Every(0.04, Note("every"));
        _clock.Game.After(0.04, Note("early"));
        _clock.Game.After(0.08, Note("last"));

        Frame(0.09);

        Assert.Equal("every early late every last", Calls);
    }

    [Theory]
    [InlineData(0.03, 3)]
    [InlineData(4, 400)]
    [InlineData(3600, 501)]
    public void Intervals_catch_up_but_not_for_hours(double frame, int calls)
    {
        var count = 0;
        _clock.Unscaled.Every(0.01, () => count++);
        Frame(frame);
        Assert.Equal(calls, count);
    }

    [Fact]
    public void Nothing_is_called_inside_the_call_that_asks_for_it()
    {
        _clock.NextFrame(() =>
        {
            _clock.Game.After(0, Note("delay"));
            _clock.At(_clock.UtcNow.AddDays(-1), Note("past"));
            _clock.NextFrame(Note("next"));
            Note("end")();
        });

        Frame();
        Assert.Equal("end delay", Calls);
        Frame();
        Assert.Equal("end delay past next", Calls);
    }

    [Fact]
    public void Callbacks_may_end_timers_and_fail()
    {
        var others = new List<IDisposable>();
        others.Add(_clock.Game.Every(0.01, () => others.ForEach(timer => timer.Dispose())));
        others.Add(_clock.Game.After(0.01, Note("ended")));
        others.Add(_clock.EachFrame(Note("ended")));
        _clock.Game.After(0.01, () => throw new InvalidOperationException("meant to fail"));
        _clock.Game.After(0.01, Note("alive"));

        Frame(0.05);

        Assert.Equal("alive", Calls);
    }

    [Fact]
    public void Game_time_stands_still_while_any_hold_is_open()
    {
        var holds = new[] { _clock.Pause(), _clock.Pause() };
        _clock.Game.After(0.01, Note("game"));
        _clock.Unscaled.After(0.01, Note("unscaled"));

        holds[0].Dispose();
        holds[0].Dispose();
        Frame(0.05);
        Assert.Equal(("unscaled", 0f, 0.05f), (Calls, _clock.DeltaTime, _clock.UnscaledDeltaTime));

        holds[1].Dispose();
        Frame(0.05);
        Assert.Equal("unscaled game", Calls);
    }

    [Fact]
    public void A_stall_moves_the_game_only_a_little()
    {
        Frame(30);
        Assert.Equal((0.1, 30, 30), (_clock.Time, _clock.UnscaledTime, _clock.RealTime));
    }

    [Fact]
    public void Moments_follow_the_wall_clock()
    {
        _clock.At(_clock.UtcNow.AddHours(1), Note("moment"));
        Frame();
        Assert.Empty(_calls);

        _time.UtcNow = _time.UtcNow.AddHours(1);
        Frame();
        Assert.Equal("moment", Calls);
    }

    [Theory]
    [InlineData(0, 3600, "")]
    [InlineData(1, 0, "corrected")]
    [InlineData(-1, 0, "corrected")]
    public void The_wall_clock_is_corrected_when_it_moves_alone(int hours, double frame, string calls)
    {
        _clock.OnWallClockJump(Note("corrected"));
        Frame();
        _time.UtcNow = _time.UtcNow.AddHours(hours);
        Frame(frame);
        Frame();
        Assert.Equal(calls, Calls);
    }

    [Fact]
    public void An_idle_frame_allocates_nothing()
    {
        _clock.Game.After(1000, Note("never"));
        _clock.EachFrame(() => { });
        Frame();

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Frame();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    void Frame(double seconds = 0.001)
    {
        _time.Advance(seconds);
        _clock.BeginFrame();
    }

    Action Note(string call) => () => _calls.Add(call);
}
