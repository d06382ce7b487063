using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Input;
using Velkor.Engine.Nodes;
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.RateUs;
using Velkor.Zentrix.Sessions;

namespace Zentrix.Tests.Look;

public sealed class PopupsTests
{
    static readonly Vector2 OutsidePopup = new(Screen.Size.X / 2, 40);

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_tap_outside_a_popup_does_the_same_as_Escape(bool canLeave)
    {
        using var test = new TestSession();
        var popup = test.Session.Open(new InternalErrorScreen(canLeave));
        test.Game.Run(0.3);
        // A slow double click, still meant for the screen below.
        test.Game.Tap(OutsidePopup);
        test.Game.Run(0.4);
        test.Game.Tap(OutsidePopup);
        test.Game.Run(0.1);
        test.Game.Tap(popup.Node.Find<PopIn>()!);
        Assert.False(popup.Closed.IsCompleted);

        test.Game.Tap(OutsidePopup);
        Assert.Equal(canLeave, popup.Closed.IsCompleted);

        popup = test.Session.Open(new InternalErrorScreen(canLeave));
        test.Game.Run(0.5);
        App.Keyboard.Press(Key.Escape);
        test.Game.Run(0.1);
        Assert.Equal(canLeave, popup.Closed.IsCompleted);
    }

    [Fact]
    public void The_first_taps_after_a_game_close_no_popup_that_opened_during_it()
    {
        using var test = new TestSession();
        using (test.Session.Enter(AppState.Game))
        {
            _ = test.Session.Open(new InternalErrorScreen(canLeave: true));
            test.Game.Run(1);
        }
        test.Game.Frame();
        test.Game.Tap(OutsidePopup);
        Assert.NotNull(test.Root.Find<InternalErrorScreen>());

        test.Game.Run(0.5);
        test.Game.Tap(OutsidePopup);
        Assert.Null(test.Root.Find<InternalErrorScreen>());
    }

    [Fact]
    public void The_press_that_brings_the_window_to_the_front_closes_no_popup()
    {
        using var test = new TestSession();
        var popup = test.Session.Open(new InternalErrorScreen(canLeave: true));
        test.Game.HasFocus = false;
        test.Game.Run(3);
        test.Game.HasFocus = true;
        App.Pointer.Press(OutsidePopup);
        test.Game.Run(2);
        App.Pointer.Release(OutsidePopup);
        test.Game.Frame();
        Assert.False(popup.Closed.IsCompleted);

        test.Game.Tap(OutsidePopup);
        Assert.True(popup.Closed.IsCompleted);
    }

    [Fact]
    public void A_tap_outside_a_popup_closes_it_only_while_its_text_fields_are_empty()
    {
        using var test = new TestSession();
        var popup = test.Session.Open(new RateUsFeedbackScreen(2, test.Session));
        var field = popup.Node.Find<TextField>()!;
        test.Game.Run(0.5);
        field.Text = "Too slow";
        test.Game.Tap(OutsidePopup);
        Assert.False(popup.Closed.IsCompleted);

        // A press that begins on the card doesn't close it either.
        field.Text = "";
        App.Pointer.Press(popup.Node.Find<Label>()!.Node.ScreenRect.Center);
        test.Game.Frame();
        App.Pointer.Release(OutsidePopup);
        test.Game.Frame();
        Assert.False(popup.Closed.IsCompleted);

        test.Game.Tap(OutsidePopup);
        Assert.True(popup.Closed.IsCompleted);
    }

    [Fact]
    public void The_first_Escape_only_leaves_the_text_field()
    {
        using var test = new TestSession();
        var popup = test.Session.Open(new RateUsFeedbackScreen(2, test.Session));
        test.Game.Run(0.5);
        popup.Node.Find<TextField>()!.Focus();
        PressEscape();
        Assert.False(popup.Closed.IsCompleted);

        PressEscape();
        Assert.True(popup.Closed.IsCompleted);

        void PressEscape()
        {
            App.Keyboard.Press(Key.Escape);
            App.Keyboard.Release(Key.Escape);
            test.Game.Run(0.1);
        }
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    // The menu closes all open screens when it shows one of its pages.
    [InlineData(false, true)]
    public void The_background_neither_flashes_nor_darkens_when_the_next_screen_follows_a_popup(bool isNotice, bool closesAll)
    {
        using var test = new TestSession();
        test.Session.Open(new WhitePage());
        var popup = test.Session.Open(new NewLevelScreen(1));
        test.Game.Run(1);
        OpenNext();

        var before = MeasureBrightness();
        test.Tap("Show me");
        for (var i = 0; i < 20; i++)
        {
            var now = MeasureBrightness();
            Assert.InRange(now - before, 0, 40);
            before = now;
            test.Game.Frame();
        }

        async void OpenNext()
        {
            await popup.Answer;
            if (closesAll) popup.Close();
            test.Session.Open<AppScreen>(isNotice ? new ThanksForStarsScreen() : new TransparentPage());
        }

        int MeasureBrightness()
        {
            using var picture = test.Game.Draw(0.1f);
            return picture.GetPixel(0, 0).Red;
        }
    }

    sealed class WhitePage : AppScreen
    {
        public WhitePage() => Kit.FullScreen(new Node().On(Palette.White).Fill()).Add(this);
    }

    sealed class TransparentPage : AppScreen
    {
        public TransparentPage() => new Node().Add(this);
    }
}
