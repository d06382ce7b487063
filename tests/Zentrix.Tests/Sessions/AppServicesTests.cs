using System.Net;
using Velkor.Engine;
using Velkor.Engine.Input;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.RateUs;
using Velkor.Zentrix.Sessions;
using static Velkor.Zentrix.Look.Kit;

namespace Zentrix.Tests.Sessions;

public sealed class AppServicesTests : IDisposable
{
    readonly TestSession _test = new();

    [Fact]
    public void An_error_can_be_retried_twice_then_only_closes_the_program()
    {
        for (var i = 0; i < 2; i++) Assert.True(AnswerError("Try again"));
        Assert.False(AnswerError("Close game"));
        Assert.True(App.Lifecycle.IsQuitting);

        _test.Game.Run(181);
        Assert.True(AnswerError("Try again"));
    }

    [Fact]
    public void An_error_because_of_a_full_disk_can_always_be_retried()
    {
        var error = new DownloadException("", "", HttpStatusCode.InsufficientStorage, "");
        for (var i = 0; i < 4; i++) Assert.True(AnswerError("Try again", error: error));
    }

    [Fact]
    public void Errors_in_the_menu_can_always_be_dismissed()
    {
        for (var i = 0; i < 4; i++) Assert.False(AnswerError("Not now", canLeave: true));
        Assert.False(App.Lifecycle.IsQuitting);
    }

    [Fact]
    public void The_waiting_screen_blocks_all_presses()
    {
        var presses = 0;
        var button = MainButton("Universal.Continue");
        button.Clicked += () => presses++;
        button.Node.Size(600, 136).SetParent(_test.Services.Root.Children[0]);

        using (_test.Session.ShowWaiting())
        {
            _test.SaveScreenshot("waiting");
            _test.Tap("Continue");
        }
        _test.Game.Run(0.5);
        _test.Tap("Continue");

        Assert.Equal(1, presses);
    }

    [Fact]
    public void Escape_doesnt_close_a_covered_screen()
    {
        var screen = _test.Session.Open(new RateUsScreen());
        Func<IDisposable>[] covers = [_test.Session.ShowWaiting, () => _test.Services.ShowLoading(), _test.Services.BlockInput];
        foreach (var cover in covers)
        {
            _test.Game.Run(1);
            using (cover()) PressEscape();
            Assert.False(screen.Closed.IsCompleted);
        }
        PressEscape();
        Assert.True(screen.Closed.IsCompleted);
    }

    [Fact]
    public void Screens_opened_during_a_game_appear_after_it()
    {
        using (_test.Services.Enter(AppState.Game))
        {
            _test.Session.Open(new RateUsScreen());
            _test.Session.Open(new RestoredDataScreen());
            _ = _test.Services.AskRetryAsync();
            _test.Game.Run(1);
            Assert.DoesNotContain(App.Scenes.Root.FindAll<AppScreen>(), screen => screen.IsRunning);
            PressEscape();
        }
        _test.Game.Run(1);
        Assert.Equal(3, App.Scenes.Root.FindAll<AppScreen>().Count(screen => screen.IsRunning));
    }

    [Fact]
    public void The_loading_screen_closes_shortly_after_its_last_holder_is_disposed()
    {
        var (first, second) = (_test.Services.ShowLoading(), _test.Session.ShowLoading());
        first.Dispose();
        first.Dispose();
        _test.Game.Run(2);
        Assert.True(_test.Loading.IsVisible);

        foreach (var type in Enum.GetValues<LoadingScreenType>())
        {
            using var shown = _test.Services.ShowLoading(type);
            _test.SaveScreenshot($"loading-{type}", after: 0.3);
        }

        // The player who opened the second loading screen has signed out.
        _test.Session.Dispose();
        _test.Game.Run(0.1);
        Assert.True(_test.Loading.IsVisible);
        _test.Game.Run(0.2);
        Assert.False(_test.Loading.IsVisible);

        _test.Services.ShowLoading().Dispose();
        _test.Game.Run(0.3);
        Assert.True(_test.Loading.IsVisible);
        _test.Game.Run(0.2);
        Assert.False(_test.Loading.IsVisible);
        second.Dispose();
    }

    public void Dispose() => _test.Dispose();

    void PressEscape()
    {
        App.Keyboard.Press(Key.Escape);
        _test.Game.Run(0.1);
        App.Keyboard.Release(Key.Escape);
    }

    bool AnswerError(string text, bool canLeave = false, Exception? error = null)
    {
        var retry = _test.Services.AskRetryAsync(canLeave, error: error);
        _test.Game.Run(1);
        _test.Tap(text);
        return retry.Result;
    }
}
