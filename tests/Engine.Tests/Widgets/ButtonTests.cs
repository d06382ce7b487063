using System.Numerics;
using SkiaSharp;
using Velkor.Engine;
using Velkor.Engine.Drawing;
using Velkor.Engine.Nodes;
using Velkor.Engine.Tweens;
using Velkor.Engine.Widgets;
using static Velkor.Engine.Build;

namespace Engine.Tests.Widgets;

public sealed class ButtonTests : IDisposable
{
    readonly Headless _game = new();
    readonly Button _button;
    int _clicks;

    public ButtonTests()
    {
        _button = Button(new Node("Play").Size(200, 100), () => _clicks++);
        _button.Node.Parent = App.Scenes.Active.Root;
        _game.Frame();
    }

    [Fact]
    public void A_second_press_is_ignored_for_a_moment()
    {
        _game.Tap(_button);
        _game.Tap(_button);
        Assert.Equal(1, _clicks);
        _game.Run(0.3);
        _game.Tap(_button);
        Assert.Equal(2, _clicks);
    }

    [Fact]
    public void A_button_gets_no_click_while_it_is_being_destroyed()
    {
        App.Pointer.Press(_button.Node.ScreenRect.Center);
        _game.Frame();
        _button.Node.Destroy();
        App.Pointer.Release(_button.Node.ScreenRect.Center);
        _game.Frame();
        Assert.Equal(0, _clicks);
    }

    [Fact]
    public void A_press_near_the_edge_counts_although_the_button_shrinks()
    {
        var corner = _button.Node.ScreenRect.Center + new Vector2(98, 48);
        App.Pointer.Press(corner);
        _game.Run(0.2);
        App.Pointer.Release(corner);
        _game.Frame();
        Assert.Equal(1, _clicks);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Quick_presses_do_not_reach_the_button_that_appears_after_the_first_click(bool existedBefore)
    {
        var isAnswered = false;
        var answer = Button(new Node("Answer").Size(200, 100), () => isAnswered = true).Node;
        if (existedBefore) answer.Parent = App.Scenes.Active.Root;
        answer.SendToBack();
        _button.Clicked += () =>
        {
            _button.Node.Destroy();
            answer.Parent = App.Scenes.Active.Root;
        };
        var position = _button.Node.ScreenRect.Center;
        // A tap on a trackpad begins and ends within one frame.
        App.Pointer.Press(position);
        App.Pointer.Release(position);
        foreach (var pause in new[] { 0.2, 0.45 })
        {
            _game.Run(pause);
            _game.Tap(position);
            Assert.False(isAnswered);
        }

        _game.Run(0.3);
        _game.Tap(position);
        Assert.True(isAnswered);
    }

    [Fact]
    public void Back_buttons_of_nested_pages_can_be_clicked_quickly_one_after_another()
    {
        var behind = Button(new Node(_button.Node.Name).Size(200, 100), () => _clicks++).Node;
        behind.Parent = App.Scenes.Active.Root;
        behind.SendToBack();
        _button.Clicked += _button.Node.Destroy;
        var position = _button.Node.ScreenRect.Center;
        _game.Tap(position);
        _game.Run(0.3);
        _game.Tap(position);
        Assert.Equal(2, _clicks);
    }

    [Fact]
    public void A_press_that_just_missed_a_button_can_be_corrected_at_once()
    {
        var edge = _button.Node.ScreenRect.Center with { Y = _button.Node.ScreenRect.Bottom };
        _game.Tap(edge - new Vector2(0, 6));
        _game.Run(0.35);
        _game.Tap(edge + new Vector2(0, 6));
        Assert.Equal(1, _clicks);
    }

    [Fact]
    public void Slow_double_clicks_do_not_reach_a_button_that_was_blocked_at_the_first_press()
    {
        var fade = _button.Node.Add(new FadeGroup { Interactable = false });
        _game.Tap(_button);
        fade.Interactable = true;
        _game.Run(0.35);
        _game.Tap(_button);
        Assert.Equal(0, _clicks);
    }

    [Fact]
    public void Steady_tapping_reaches_the_button_behind_a_popup_a_second_after_it_closed()
    {
        var isReached = false;
        var behind = Button(new Node("Behind").Size(200, 100), () => isReached = true).Node;
        behind.Parent = App.Scenes.Active.Root;
        behind.SendToBack();
        var position = _button.Node.ScreenRect.Center;
        TapFor(0.9);
        _button.Node.Destroy();
        TapFor(0.9);
        Assert.False(isReached);
        TapFor(0.5);
        Assert.True(isReached);

        void TapFor(double seconds)
        {
            for (var end = App.Clock.UnscaledTime + seconds; App.Clock.UnscaledTime < end; _game.Run(0.15)) _game.Tap(position);
        }
    }

    [Fact]
    public void A_pressed_button_shrinks_and_recovers_even_during_another_scale_tween()
    {
        _button.ScaleTo(2, 0.3).From(1).Ease(Ease.Linear);
        App.Pointer.Press(_button.Node.ScreenRect.Center);
        _game.Run(0.2);
        Assert.Equal(200 * _button.Node.Scale.X * 0.94f, _button.Node.ScreenRect.Width, 0.1f);
        App.Pointer.Release(new(0, 0));
        _game.Run(0.4);
        Assert.Equal(400, _button.Node.ScreenRect.Width);
        Assert.Equal(0, _clicks);
    }

    [Fact]
    public void A_disabled_button_takes_on_the_color_of_its_background()
    {
        App.Scenes.Active.Root.On(Color.Parse("#2F2580"));
        _button.On(Color.Parse("#FFB627"));
        Assert.True(ColorOfButton() is { } ready && ready.Red > ready.Blue);
        _button.Interactable = false;
        Assert.True(ColorOfButton() is { } off && off.Red < off.Blue);

        SKColor ColorOfButton()
        {
            _game.Frame();
            using var picture = _game.Draw(1);
            var middle = _button.Node.ScreenRect.Center;
            return picture.GetPixel((int)middle.X, (int)(Screen.Size.Y - middle.Y));
        }
    }

    public void Dispose() => _game.Dispose();
}
