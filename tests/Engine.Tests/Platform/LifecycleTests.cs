/*
 * Checks what a program is told and what it stores when it is hidden, loses the focus or ends.
 * Every test has its own temporary data folder, on which the headless game works. Tests about
 * storage open a second FileStorage on that folder, which shows what has reached the disk and not
 * just memory.
 */
using Velkor.Engine;
using Velkor.Engine.Storage;

namespace Engine.Tests.Platform;

public sealed class LifecycleTests : IDisposable
{
    readonly DirectoryInfo _data = Directory.CreateTempSubdirectory();
    readonly Headless _game;

    public LifecycleTests() => _game = new Headless(_data.FullName);

    public void Dispose()
    {
        // The game goes first because it still writes to the folder when it ends. Some tests have
        // already disposed it, so a second call must do no harm.
        _game.Dispose();
        _data.Delete(recursive: true);
    }

    [Fact]
    public void A_hidden_program_is_paused_and_runs_no_frames()
    {
        var changes = new List<bool>();
        App.Lifecycle.IsPaused.SubscribeToChanges(changes.Add);
        _game.Run(1);
        var frames = App.Clock.FrameCount;

        _game.IsHidden = true;
        _game.Run(10);
        Assert.Equal(frames, App.Clock.FrameCount);

        _game.IsHidden = false;
        _game.Run(1);
        Assert.True(App.Clock.FrameCount > frames);
        Assert.Equal([true, false], changes);
    }

    [Fact]
    public void HasFocus_ignores_brief_focus_changes()
    {
        var changes = new List<bool>();
        App.Lifecycle.HasFocus.SubscribeToChanges(changes.Add);

        // The focus is away for 3 seconds in total but never for more than 1.5 at a stretch. Its
        // return starts the wait afresh, so nothing is reported.
        foreach (var (hasFocus, seconds) in new[] { (false, 1.5), (true, 1), (false, 1.5), (true, 3) })
        {
            _game.HasFocus = hasFocus;
            _game.Run(seconds);
        }
        Assert.Empty(changes);

        _game.HasFocus = false;
        // Three seconds without a break are long enough to be reported.
        _game.Run(3);
        _game.HasFocus = true;
        _game.Run(3);
        Assert.Equal([false, true], changes);
    }

    [Fact]
    public void Ending_the_program_first_reports_a_pause_and_saves_preferences_set_then()
    {
        var order = new List<string>();
        App.Scenes.Root.Own(new Disposable(() => order.Add("gone")));
        App.Lifecycle.IsPaused.SubscribeToChanges(_ =>
        {
            order.Add("paused");
            // Set during the last notification, this value reaches the disk only if preferences
            // are saved after the pause is reported.
            App.Storage.Preferences.Set("seen", 7);
        });

        _game.Dispose();

        Assert.Equal(["paused", "gone"], order);
        Assert.Equal(7, new FileStorage(_data.FullName).Preferences.Get("seen", 0));
    }

    [Fact]
    public void Secrets_that_could_not_be_written_are_retried_when_the_program_ends()
    {
        // The secrets are first written to a file with this name.
        var obstacle = _data.CreateSubdirectory("secrets.new");
        // The folder in the file's place makes this write fail, but without an exception here.
        App.Storage.Secrets.Write("token", "open sesame");
        obstacle.Delete();
        // Removing the obstacle doesn't trigger a new attempt; that comes with Dispose.
        Assert.Null(new FileStorage(_data.FullName).Secrets.Read("token"));

        _game.Dispose();
        Assert.Equal("open sesame", new FileStorage(_data.FullName).Secrets.Read("token"));
    }
}
