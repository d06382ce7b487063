/*
 * Checks tweens, sequences, shakes, eases and curves without a running game. Tweens change the X
 * and Y of a Box, which is also the target by which Kill and Complete find them. Frame moves the
 * ManualTime, begins a frame of the Clock and then updates the TweenPlayer, in this order. Most
 * tweens come from Move, which is linear, so that expected positions can be worked out from the
 * elapsed time.
 */
using System.Numerics;
using Velkor.Engine.Timing;
using Velkor.Engine.Tweens;

namespace Engine.Tests.Tweens;

public class TweenTests
{
    readonly ManualTime _time = new();
    readonly Clock _clock;
    readonly TweenPlayer _tweens;
    readonly Box _box = new();
    readonly List<string> _calls = [];

    public TweenTests()
    {
        _clock = new(_time);
        _tweens = new(_clock);
    }

    (double X, double Y) Position => (Math.Round(_box.X, 4), Math.Round(_box.Y, 4));

    string Calls => string.Join(" ", _calls);

    // One round goes from 0 to 8 in 0.8 seconds; each column is a point in time.
    [Theory]
    [InlineData("once", 0, 1, 7, 8, 8)]
    [InlineData("delay", 0, 0, 5, 7, 8)]
    [InlineData("relative", 2, 3, 9, 10, 10)]
    [InlineData("from", 4, 4.5, 7.5, 8, 8)]
    [InlineData("repeat", 0, 1, 7, 1, 8)]
    [InlineData("back and forth", 0, 1, 7, 7, 0)]
    public void A_tween_interpolates_with_its_delay_start_value_and_repetitions(string mode, double a, double b, double c, double d, double e)
    {
        var tween = Move(8, 0.8);
        if (mode == "relative") _box.X = 2;
        _ = mode switch
        {
            "once" => tween,
            "delay" => tween.Delay(0.2),
            "relative" => tween.Relative(),
            "from" => tween.From(4),
            "repeat" => tween.Repeat(2),
            "back and forth" => tween.BackAndForth(2),
            _ => throw new ArgumentException(mode),
        };
        tween.OnComplete(Record("complete"));

        // The columns are at 0, 0.1, 0.7, 0.9 and 1.7 seconds, at 10 units per second. At 0.9 a
        // repeated tween is 0.1 into its second round and shows 1, while one that goes back has
        // come from 8 to 7.
        double[] frames = [0, 0.1, 0.6, 0.2, 0.8];
        Assert.Equal([a, b, c, d, e], frames.Select(seconds =>
        {
            Frame(seconds);
            return Position.X;
        }));
        // Completion is reported once, after the last round and not after each one.
        Assert.Equal("complete", Calls);
    }

    /// <summary>
    /// As a double, 0.3f is slightly more than 18 frames of 1/60 second, yet both must end in the
    /// 18th frame and not one later.
    /// </summary>
    [Fact]
    public void A_tween_ends_in_the_same_frame_as_a_timer_of_its_length()
    {
        Frame();
        _clock.Game.After(0.3f, Record("timer"));
        Move(1, 0.3f).OnComplete(Record("tween"));
        for (var i = 0; i < 17; i++) Frame(1 / 60.0);
        Assert.Empty(_calls);
        Frame(1 / 60.0);
        Assert.Equal("timer tween", Calls);
    }

    [Fact]
    public void Kill_stops_a_tween_where_it_is_and_Complete_jumps_to_its_end()
    {
        // Has the same length but another target, so neither Kill nor Complete for the box may
        // touch it.
        _tweens.To(new Box(), box => box.X, (box, x) => box.X = x, 10, 1).OnComplete(Record("other"));
        Move(10, 1).OnComplete(Record("never"));
        Frame();
        Frame(0.05);
        _tweens.Kill(_box);
        Assert.Equal(("", 0.5), (Calls, Position.X));

        Move(20, 1).Delay(5).OnComplete(() =>
        {
            Record("completed")();
            Move(30, 1);
        });
        // Skips the delay and also completes the tween that the callback starts for the same box,
        // hence 30.
        _tweens.Complete(_box);
        Assert.Equal(("completed", 30), (Calls, Position.X));
    }

    [Theory]
    [InlineData("repeat", 10)]
    [InlineData("back and forth", 0)]
    public void Completing_an_endless_tween_jumps_to_the_end_of_its_round(string mode, float end)
    {
        var tween = Move(10, 0.04);
        if (mode == "repeat") tween.Repeat();
        else tween.BackAndForth();
        Frame();
        // Goes past the first round of 0.04 seconds, so the tween is completed in its second one.
        Frame(0.05);

        tween.Complete();
        // The end of a full round is the target when repeating, but the start when going back and
        // forth.
        Assert.Equal(end, _box.X);
        Assert.True(tween.IsComplete);
    }

    [Fact]
    public void Endless_back_and_forth_tweens_move_only_in_every_third_frame()
    {
        Move(10, 1).BackAndForth();
        var positions = new HashSet<float>();
        for (var i = 0; i < 13; i++)
        {
            Frame(0.01f);
            positions.Add(_box.X);
        }

        // One starting position and four moves, one for every three of the 12 frames that follow.
        Assert.Equal(5, positions.Count);
    }

    [Fact]
    public void A_sequence_keeps_its_order_in_every_round()
    {
        // One round lasts 0.3 seconds: X moves to 10, rests, and returns from 0.2 on. Y jumps to 1
        // at 0.15, and the joined tween starts together with the return and takes Y to 5 by 0.25.
        _tweens.Sequence(_box)
            .Call(Record("start"))
            .Append(Move(10, 0.1).OnComplete(Record("there")))
            .Interval(0.1)
            .Append(Move(0, 0.1).OnComplete(Record("back")))
            .Join(_tweens.To(_box, box => box.Y, (box, y) => box.Y = y, 5, 0.05))
            .Insert(0.15, _tweens.To(_box, box => box.Y, (box, y) => box.Y = y, 1, 0).OnComplete(Record("middle")))
            .Call(Record("end"))
            .Repeat(2)
            .OnComplete(Record("complete"));

        Frame();
        Assert.Equal("start", Calls);
        Frame(0.05);
        Assert.Equal((5, 0), Position);
        Frame(0.1);
        Assert.Equal((10, 1), Position);
        // Now at 0.25: X is halfway back and the shorter tween of Y has just ended.
        Frame(0.1);
        Assert.Equal((5, 5), Position);
        Assert.Equal("start there middle", Calls);

        Frame(0.1);
        // The second round is 0.05 seconds old. Y is back at 0, so a new round also restores what
        // the last one changed.
        Assert.Equal((5, 0), Position);
        Assert.Equal("start there middle back end start", Calls);

        // Completing runs the callbacks still ahead in their usual order, without repeating the
        // "start" that has already run.
        _tweens.Complete(_box);
        Assert.Equal("start there middle back end start there middle back end complete", Calls);
    }

    [Fact]
    public void A_back_and_forth_sequence_returns_in_reverse_order()
    {
        _tweens.Sequence(_box)
            .Call(Record("start"))
            .Append(Move(10, 0.1))
            .Call(Record("middle"))
            .Append(Move(30, 0.1))
            .Call(Record("end"))
            .BackAndForth(4);
        Frame();
        // The first pass takes 0.2 seconds, so this is 0.05 into the way back, halfway between 30
        // and 10.
        Frame(0.25);
        Assert.Equal(20, Position.X);
        Frame(0.1);
        Assert.Equal(5, Position.X);
        Frame(0.45);
        // Four passes end at 0. A callback at a turning point runs once when it is reached and not
        // again on leaving, and "start" isn't repeated on the return.
        Assert.Equal((0, "start middle end middle middle end middle"), (Position.X, Calls));
    }

    [Theory]
    [InlineData(true, "cut")]
    [InlineData(false, "cut end complete")]
    public void A_sequence_can_be_killed_or_completed_by_its_own_callback(bool isKilled, string expected)
    {
        // The frame goes well past the end, so the remaining callbacks would run in the same
        // update if the first one didn't interfere. Completing from inside must run them once, not
        // twice.
        _tweens.Sequence(_box)
            .Interval(0.1)
            .Call(() =>
            {
                Record("cut")();
                if (isKilled) _tweens.Kill(_box);
                else _tweens.Complete(_box);
            })
            .Call(Record("end"))
            .OnComplete(Record("complete"));
        Frame();
        Frame(0.3);
        Assert.Equal(expected, Calls);
    }

    [Fact]
    public async Task An_await_on_a_tween_resumes_as_soon_as_it_completes()
    {
        var tween = Move(1, 0.1);
        var waiting = Wait();
        Frame();
        Frame(0.1);
        // Checked without waiting in between, so the continuation must have run inside the update.
        // The second await finds the tween complete and goes on at once.
        Assert.Equal("first second", Calls);
        // Brings up any error thrown inside Wait.
        await waiting;

        async Task Wait()
        {
            await tween;
            Record("first")();
            await tween;
            Record("second")();
        }
    }

    [Fact]
    public void Unscaled_tweens_continue_while_the_clock_is_paused()
    {
        _tweens.To(_box, box => box.Y, (box, y) => box.Y = y, 10, 0.1).Ease(Ease.Linear).Unscaled();
        Move(10, 0.1);
        Frame();
        // The pause covers just this frame, in which X must stand still while Y gets halfway.
        using (_clock.Pause()) Frame(0.05);
        Assert.Equal((0, 5), Position);
    }

    [Fact]
    public void Overlapping_shakes_fade_out_and_end_at_the_original_position()
    {
        _box.X = 3;
        // Each shake adds its offset to the current position and doesn't set it, so two can
        // overlap. The offsets have to add up to zero for the box to end at 3 again.
        for (var i = 0; i < 2; i++)
            _tweens.Shake(_box, (box, offset) => (box.X, box.Y) = (box.X + offset.X, box.Y + offset.Y), new Vector2(5), 0.5);

        var distances = new List<float>();
        // 32 frames are about 0.53 seconds, just past the end of the shakes.
        for (var i = 0; i < 32; i++)
        {
            Frame(1 / 60.0);
            distances.Add(Vector2.Distance(new(_box.X, _box.Y), new(3, 0)));
        }

        Assert.InRange(distances.Take(15).Max(), 2, 10);
        // From the 23rd frame on, the shake must be less than half as strong as in its first
        // quarter of a second.
        Assert.True(distances.Skip(22).Max() < distances.Take(15).Max() / 2);
        Assert.Equal(0, distances[^1], 0.001);
    }

    [Fact]
    public void Eases_start_at_0_and_end_at_1()
    {
        // Finds the eases by reflection, so that a new field is tested without being listed here.
        var eases = typeof(Ease).GetFields().Where(field => !field.Name.EndsWith("Flash"))
            .Select(field => (field.Name, Ease: (Ease)field.GetValue(null)!)).ToList();
        Assert.All(eases, entry =>
        {
            Assert.Equal(0, entry.Ease.At(0), 0.001);
            Assert.Equal(1, entry.Ease.At(1), 0.001);
            // Has to come before the check for "In", which these names start with as well.
            if (entry.Name.StartsWith("InOut")) Assert.Equal(0.5, entry.Ease.At(0.5f), 0.001);
            else if (entry.Name.StartsWith("In")) Assert.True(entry.Ease.At(0.5f) < 0.5f, entry.Name);
            else if (entry.Name.StartsWith("Out")) Assert.True(entry.Ease.At(0.5f) > 0.5f, entry.Name);
        });
    }

    [Theory]
    [InlineData(-1, 2)]
    [InlineData(0, 2)]
    [InlineData(0.5, 2.5)]
    [InlineData(1, 3)]
    [InlineData(2, 2)]
    [InlineData(3, 1)]
    [InlineData(9, 1)]
    public void A_curve_follows_its_keys(float time, float value)
    {
        // Before the first key and after the last one the curve holds their values. The slopes of
        // 1 make a straight line from 2 to 3, and halfway between the last two keys it is at 2.
        var curve = new Curve(new(0, 2, Out: 1), new(1, 3, In: 1), new(3, 1));
        Assert.Equal(value, curve.At(time), 0.001);
    }

    Motion Move(float x, double seconds)
    {
        var motion = _tweens.To(_box, box => box.X, (box, value) => box.X = value, x, seconds);
        motion.Ease(Ease.Linear);
        return motion;
    }

    // The clock advances the game by at most a tenth of a second per frame.
    void Frame(double seconds = 0)
    {
        // Runs at least once, because a frame of 0 seconds is needed to start tweens. Longer times
        // are split: 0.25 becomes 0.1, 0.1 and 0.05.
        do
        {
            var step = Math.Min(seconds, 0.1);
            seconds -= step;
            _time.Advance(step);
            _clock.BeginFrame();
            _tweens.Update();
        }
        while (seconds > 1e-9);
    }

    Action Record(string call) => () => _calls.Add(call);

    /// <summary>
    /// Has to be a class, so that the setters change the same object that the test reads.
    /// </summary>
    class Box
    {
        public float X { get; set; }
        public float Y { get; set; }
    }
}
