/*
 * Checks when the Clock runs timers and callbacks, and how game time, unscaled time and the wall
 * clock differ. Frame moves the ManualTime forward and then calls BeginFrame, which runs whatever
 * is due. Callbacks made by Record add their names to a list, and Calls shows the resulting order
 * as one string.
 */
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
    public void Timers_run_in_order_of_due_time_and_then_of_creation()
    {
        _clock.Game.After(0.08, Record("late"));
        _clock.Game.Every(0.04, Record("every"));
        _clock.Game.After(0.04, Record("early"));
        _clock.Game.After(0.08, Record("last"));

        Frame(0.09);

        // At 0.08 the repeating timer runs between "late" and "last", because it keeps its place
        // by creation in every round.
        Assert.Equal("every early late every last", Calls);
    }

    /// <summary>
    /// An hour would make 360,000 calls, but a single frame stops at 501. Unscaled time is used
    /// because game time wouldn't advance that far in one frame.
    /// </summary>
    [Theory]
    [InlineData(0.03, 3)]
    [InlineData(4, 400)]
    [InlineData(3600, 501)]
    public void Intervals_make_up_for_missed_calls_up_to_a_limit(double frame, int calls)
    {
        var count = 0;
        _clock.Unscaled.Every(0.01, () => count++);
        Frame(frame);
        Assert.Equal(calls, count);
    }

    [Fact]
    public void Callbacks_never_run_inside_the_call_that_schedules_them()
    {
        _clock.NextFrame(() =>
        {
            _clock.Game.After(0, Record("delay"));
            _clock.At(_clock.UtcNow.AddDays(-1), Record("past"));
            _clock.NextFrame(Record("next"));
            Record("end")();
        });

        // A delay of 0 still runs in this frame, but only after the callback that created it has
        // ended. The other two wait for the next frame.
        Frame();
        Assert.Equal("end delay", Calls);
        Frame();
        Assert.Equal("end delay past next", Calls);
    }

    [Fact]
    public void Callbacks_can_dispose_timers_or_throw_without_affecting_the_rest()
    {
        var others = new List<IDisposable>();
        // Disposes itself and the two that follow, although one of them is due at the same moment.
        others.Add(_clock.Game.Every(0.01, () => others.ForEach(timer => timer.Dispose())));
        others.Add(_clock.Game.After(0.01, Record("ended")));
        others.Add(_clock.EachFrame(Record("ended")));
        _clock.Game.After(0.01, () => throw new InvalidOperationException("meant to fail"));
        _clock.Game.After(0.01, Record("alive"));

        Frame(0.05);

        Assert.Equal("alive", Calls);
    }

    [Fact]
    public void Game_time_stops_until_all_pauses_are_disposed()
    {
        var pauses = new[] { _clock.Pause(), _clock.Pause() };
        _clock.Game.After(0.01, Record("game"));
        _clock.Unscaled.After(0.01, Record("unscaled"));

        pauses[0].Dispose();
        // Disposing a pause twice must count once, or it would cancel the other pause as well.
        pauses[0].Dispose();
        Frame(0.05);
        Assert.Equal(("unscaled", 0f, 0.05f), (Calls, _clock.DeltaTime, _clock.UnscaledDeltaTime));

        pauses[1].Dispose();
        Frame(0.05);
        Assert.Equal("unscaled game", Calls);
    }

    [Fact]
    public void A_long_frame_advances_game_time_by_a_tenth_of_a_second_at_most()
    {
        // Only game time is limited; the other two take the full 30 seconds.
        Frame(30);
        Assert.Equal((0.1, 30, 30), (_clock.Time, _clock.UnscaledTime, _clock.RealTime));
    }

    [Fact]
    public void Callbacks_scheduled_with_At_follow_the_wall_clock()
    {
        _clock.At(_clock.UtcNow.AddHours(1), Record("moment"));
        Frame();
        Assert.Empty(_calls);

        // Sets the wall clock alone, without any time passing for the timers.
        _time.UtcNow = _time.UtcNow.AddHours(1);
        Frame();
        Assert.Equal("moment", Calls);
    }

    [Theory]
    [InlineData(0, 3600, "")]
    [InlineData(1, 0, "corrected")]
    [InlineData(-1, 0, "corrected")]
    public void A_wall_clock_jump_is_detected_but_a_long_frame_is_not_taken_for_one(int hours, double frame, string calls)
    {
        _clock.OnWallClockJump(Record("corrected"));
        // Gives the clock a first reading to compare with.
        Frame();
        _time.UtcNow = _time.UtcNow.AddHours(hours);
        Frame(frame);
        // A second frame after the jump shows that it is reported only once.
        Frame();
        Assert.Equal(calls, Calls);
    }

    [Fact]
    public void An_idle_frame_allocates_nothing()
    {
        _clock.Game.After(1000, Record("never"));
        _clock.EachFrame(() => { });
        // Settles everything that happens only in the first frame, so that it isn't measured.
        Frame();

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Frame();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    /// <summary>
    /// The order matters: BeginFrame reads the time that was set just before.
    /// </summary>
    void Frame(double seconds = 0.001)
    {
        _time.Advance(seconds);
        _clock.BeginFrame();
    }

    /// <summary>
    /// Only creates the callback; to note a name at once, the result has to be called, as in
    /// Record("end")().
    /// </summary>
    Action Record(string call) => () => _calls.Add(call);
}
