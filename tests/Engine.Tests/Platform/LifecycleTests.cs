using Velkor.Engine;
using Velkor.Engine.Storage;

namespace Engine.Tests.Platform;

public sealed class LifecycleTests : IDisposable
{
    readonly DirectoryInfo _data = Directory.CreateTempSubdirectory();
    readonly Headless _program;

    public LifecycleTests() => _program = new Headless(_data.FullName);

    public void Dispose()
    {
        _program.Dispose();
        _data.Delete(recursive: true);
    }

    [Fact]
    public void A_hidden_program_is_paused_and_runs_no_frames()
    {
        var told = new List<bool>();
        App.Lifecycle.IsPaused.SubscribeToChanges(told.Add);
        _program.Run(1);
        var frames = App.Clock.FrameCount;

        _program.IsHidden = true;
        _program.Run(10);
        Assert.Equal(frames, App.Clock.FrameCount);

        _program.IsHidden = false;
        _program.Run(1);
        Assert.True(App.Clock.FrameCount > frames);
        Assert.Equal([true, false], told);
    }

    [Fact]
    public void HasFocus_ignores_brief_focus_changes()
    {
        var told = new List<bool>();
        App.Lifecycle.HasFocus.SubscribeToChanges(told.Add);

        foreach (var (hasFocus, seconds) in new[] { (false, 1.5), (true, 1), (false, 1.5), (true, 3) })
        {
            _program.HasFocus = hasFocus;
            _program.Run(seconds);
        }
        Assert.Empty(told);

        _program.HasFocus = false;
        _program.Run(3);
        _program.HasFocus = true;
        _program.Run(3);
        Assert.Equal([false, true], told);
    }

    [Fact]
    public void Ending_the_program_first_reports_a_pause_and_saves_preferences_set_then()
    {
        var order = new List<string>();
        App.Scenes.Top.Own(new Ending(() => order.Add("gone")));
        App.Lifecycle.IsPaused.SubscribeToChanges(_ =>
        {
            order.Add("paused");
            App.Storage.Preferences.Set("seen", 7);
        });

        _program.Dispose();

        Assert.Equal(["paused", "gone"], order);
        Assert.Equal(7, new FileStorage(_data.FullName).Preferences.Get("seen", 0));
    }

    [Fact]
    public void Secrets_that_could_not_be_written_are_tried_again_at_the_end()
    {
        var obstacle = _data.CreateSubdirectory("secrets.new");
        App.Storage.Secrets.Write("token", "open sesame");
        obstacle.Delete();
        Assert.Null(new FileStorage(_data.FullName).Secrets.Read("token"));

        _program.Dispose();
        Assert.Equal("open sesame", new FileStorage(_data.FullName).Secrets.Read("token"));
    }

    sealed class Ending(Action action) : IDisposable
    {
        public void Dispose() => action();
    }
}
