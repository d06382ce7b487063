using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Input;
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.RateUs;
using Velkor.Zentrix.Sessions;

namespace Zentrix.Tests.Look;

public sealed class PopupsTests
{
    static readonly Vector2 Beside = new(Screen.Size.X / 2, 40);

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_press_beside_a_popup_does_what_Escape_does(bool canLeave)
    {
        using var page = new TestSession();
        page.Game.Tap(Beside);
        var popup = page.Session.Open(new InternalErrorScreen(canLeave));
        page.Game.Tap(Beside);
        page.Game.Run(0.5);
        page.Game.Tap(popup.Node.Find<PopIn>()!);
        Assert.False(popup.Closed.IsCompleted);

        page.Game.Tap(Beside);
        Assert.Equal(canLeave, popup.Closed.IsCompleted);

        popup = page.Session.Open(new InternalErrorScreen(canLeave));
        page.Game.Run(0.5);
        App.Keyboard.Press(Key.Escape);
        page.Game.Run(0.1);
        Assert.Equal(canLeave, popup.Closed.IsCompleted);
    }

    [Fact]
    public void The_press_that_brings_the_window_to_the_front_closes_no_popup()
    {
        using var page = new TestSession();
        var popup = page.Session.Open(new InternalErrorScreen(canLeave: true));
        page.Game.HasFocus = false;
        page.Game.Run(3);
        page.Game.HasFocus = true;
        App.Pointer.Press(Beside);
        page.Game.Run(2);
        App.Pointer.Release(Beside);
        page.Game.Frame();
        Assert.False(popup.Closed.IsCompleted);

        page.Game.Tap(Beside);
        Assert.True(popup.Closed.IsCompleted);
    }

    [Fact]
    public void A_tap_outside_a_popup_that_ends_text_input_doesnt_close_it()
    {
        using var page = new TestSession();
        var popup = page.Session.Open(new RateUsFeedbackScreen(2, page.Session));
        page.Game.Run(0.5);
        page.Game.Tap(popup.Node.Find<TextField>()!);
        App.Keyboard.Type("Too slow");
        page.Game.Frame();
        page.Game.Tap(Beside);
        page.Game.Tap(Beside);
        Assert.False(popup.Closed.IsCompleted);

        // A press that begins on the card doesn't close it either.
        App.Pointer.Press(popup.Node.Find<Label>()!.Node.ScreenRect.Center);
        page.Game.Frame();
        App.Pointer.Release(Beside);
        page.Game.Frame();
        Assert.False(popup.Closed.IsCompleted);

        page.Game.Tap(Beside);
        Assert.True(popup.Closed.IsCompleted);
    }
}
