/*
 * Runs a PollingTimer with an interval of 120 seconds on a headless clock and compares the seconds
 * at which it called Update. The tests steer it through shared fields: one makes updates fail,
 * another pauses polling. Pass moves time on in steps of one second, so the recorded list is
 * exact.
 */
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Zentrix.Sessions;

namespace Zentrix.Tests.Sessions;

public sealed class PollingTimerTests : IDisposable
{
    readonly Headless _game = new();
    readonly ObservableValue<bool> _isAllowed = new(true);
    readonly List<int> _updates = [];
    bool _fails;

    [Fact]
    public void Failed_updates_are_retried_with_increasing_delays()
    {
        // Delays after failures double from 5 seconds and stop growing at the interval: 120, +5,
        // +10, +20, +40, +80, then +120 instead of +160. The update at 515 still follows that
        // delay, and since it succeeds the next one comes at 635.
        _fails = true;
        using var timer = Start();
        Pass(seconds: 500);
        Assert.Equal([120, 125, 135, 155, 195, 275, 395], _updates);

        _fails = false;
        Pass(seconds: 200);
        Assert.Equal([515, 635], _updates[^2..]);
    }

    [Fact]
    public void An_update_that_is_due_while_polling_is_paused_runs_when_it_resumes()
    {
        using var timer = Start();
        _isAllowed.Value = false;
        Pass(seconds: 300);
        Assert.Empty(_updates);
        // An update that is requested explicitly, or was already running, doesn't start any others.
        timer.Update();
        Pass(seconds: 300);
        Assert.Single(_updates);

        _isAllowed.Value = true;
        Pass(seconds: 1);
        Assert.Equal(2, _updates.Count);
    }

    [Fact]
    public void Updates_run_when_new_data_is_due_and_back_off_while_it_is_late()
    {
        // The last argument tells the seconds until new data is due. At 30 it is due but stays
        // late, so the delays grow from 5 up to 120, which leads to 305. Moving the due time to
        // 400 starts the delays over at 5.
        var newDataAt = 30.0;
        using var timer = new PollingTimer(120, _isAllowed, Update, () => newDataAt - App.Clock.UnscaledTime);
        Pass(seconds: 300);
        Assert.Equal([30, 35, 45, 65, 105, 185], _updates);

        newDataAt = 400;
        Pass(seconds: 120);
        Assert.Equal([305, 400, 405, 415], _updates[^4..]);

        newDataAt = 0;
        Pass(seconds: 100);
        newDataAt = 530;
        // By the growing delays the next update would come at 555; rescheduling brings it forward
        // to the new due time.
        timer.Reschedule();
        Pass(seconds: 20);
        Assert.Equal(530, _updates[^1]);
    }

    PollingTimer Start() => new(120, _isAllowed, Update);

    Task Update()
    {
        _updates.Add((int)Math.Round(App.Clock.UnscaledTime));
        return _fails ? Task.FromException(new TimeoutException()) : Task.CompletedTask;
    }

    void Pass(int seconds)
    {
        for (; seconds > 0; seconds--)
        {
            // The frame adds the missing sixtieth, so that a step is one whole second.
            _game.Time.Advance(1 - 1 / 60.0);
            _game.Frame();
        }
    }

    public void Dispose() => _game.Dispose();
}
