using Velkor.Engine;
using Velkor.Engine.Input;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.RateUs;
using Velkor.Zentrix.Sessions;
using static Velkor.Zentrix.Look.Kit;

namespace Zentrix.Tests.Sessions;

public sealed class AppServicesTests : IDisposable
{
    readonly TestSession _page = new();

    [Fact]
    public void An_error_can_be_retried_twice_then_only_closes_the_program()
    {
        for (var i = 0; i < 2; i++) Assert.True(AnswerError("Try again"));
        Assert.False(AnswerError("Close game"));
        Assert.True(App.Lifecycle.IsQuitting);

        _page.Game.Run(181);
        Assert.True(AnswerError("Try again"));
    }

    [Fact]
    public void Errors_in_the_menu_can_always_be_dismissed()
    {
        for (var i = 0; i < 4; i++) Assert.False(AnswerError("Not now", canLeave: true));
        Assert.False(App.Lifecycle.IsQuitting);
    }

    [Fact]
    public void The_waiting_screen_takes_all_presses()
    {
        var presses = 0;
        var button = MainButton("Universal.Continue");
        button.Clicked += () => presses++;
        button.Node.Size(600, 136).SetParent(_page.Services.Root.Children[0]);

        using (_page.Session.ShowWaiting())
        {
            _page.Save("waiting");
            _page.Tap("Continue");
        }
        _page.Game.Run(0.3);
        _page.Tap("Continue");

        Assert.Equal(1, presses);
    }

    [Fact]
    public void Escape_leaves_no_screen_that_is_covered()
    {
        var screen = _page.Session.Open(new RateUsScreen());
        Func<IDisposable>[] covers = [_page.Session.ShowWaiting, () => _page.Services.ShowLoading(), _page.Services.BlockInput];
        foreach (var cover in covers)
        {
            _page.Game.Run(1);
            using (cover()) PressEscape();
            Assert.False(screen.Closed.IsCompleted);
        }
        PressEscape();
        Assert.True(screen.Closed.IsCompleted);
    }

    [Fact]
    public void Nothing_comes_up_over_a_game_before_its_end()
    {
        using (_page.Services.Enter(AppState.Game))
        {
            _page.Session.Open(new RateUsScreen());
            _page.Session.Open(new RestoredDataScreen());
            _ = _page.Services.AskRetryAsync();
            _page.Game.Run(1);
            Assert.DoesNotContain(App.Scenes.Top.FindAll<AppScreen>(), screen => screen.IsRunning);
            PressEscape();
        }
        _page.Game.Run(1);
        Assert.Equal(3, App.Scenes.Top.FindAll<AppScreen>().Count(screen => screen.IsRunning));
    }

    [Fact]
    public void The_loading_screen_closes_shortly_after_its_last_holder_is_disposed()
    {
        var (first, second) = (_page.Services.ShowLoading(), _page.Session.ShowLoading());
        first.Dispose();
        first.Dispose();
        _page.Game.Run(2);
        Assert.True(_page.Loading.IsVisible);

        foreach (var type in Enum.GetValues<LoadingScreenType>())
        {
            using var shown = _page.Services.ShowLoading(type);
            _page.Save($"loading-{type}", after: 0.3);
        }

        // The player who opened the second loading screen has signed out.
        _page.Session.Dispose();
        _page.Game.Run(0.1);
        Assert.True(_page.Loading.IsVisible);
        _page.Game.Run(0.2);
        Assert.False(_page.Loading.IsVisible);

        _page.Services.ShowLoading().Dispose();
        _page.Game.Run(0.3);
        Assert.True(_page.Loading.IsVisible);
        _page.Game.Run(0.2);
        Assert.False(_page.Loading.IsVisible);
        second.Dispose();
    }

    public void Dispose() => _page.Dispose();

    void PressEscape()
    {
        App.Keyboard.Press(Key.Escape);
        _page.Game.Run(0.1);
        App.Keyboard.Release(Key.Escape);
    }

    bool AnswerError(string text, bool canLeave = false)
    {
        var retry = _page.Services.AskRetryAsync(canLeave);
        _page.Game.Run(1);
        _page.Tap(text);
        return retry.Result;
    }
}
