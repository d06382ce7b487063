using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Drawing;
using Velkor.Engine.Input;
using Velkor.Engine.Nodes;
using Velkor.Engine.Widgets;
using static Velkor.Engine.Build;

namespace Engine.Tests.Widgets;

public sealed class ScrollAreaTests : IDisposable
{
    static readonly Vector2 Middle = new(540, 960);

    readonly Headless _game = new();
    readonly ScrollArea _list;
    readonly ScrollArea _strip;
    int _clicks;

    public ScrollAreaTests()
    {
        _strip = Scroll(Row(new Node().Size(1000, 100)), DragAxis.Horizontal);
        _list = Scroll(Column(_strip.Height(100), Button(new Node().Height(900), () => _clicks++)));
        _list.Size(400, 400).Node.Parent = App.Scenes.Active.Root;
        _game.Frame();
    }

    [Fact]
    public void Scrolling_follows_the_finger_has_inertia_and_bounces_back_at_the_end()
    {
        Drag(new(0, 100), frames: 5);
        var released = _list.Offset.Y;
        Assert.InRange(released, 50, 100);
        _game.Run(0.1);
        Assert.True(_list.Offset.Y > released + 10);
        _game.Run(5);

        Drag(new(0, 2000), frames: 50);
        Assert.InRange(_list.Offset.Y, 610, 900);
        _game.Run(1);
        Assert.Equal(600, _list.Offset.Y);
        Assert.Equal(new(0, 0), _list.NormalizedPosition);
    }

    [Fact]
    public void A_drag_scrolls_the_area_that_accepts_its_direction()
    {
        var onStrip = _strip.Node.ScreenRect.Center;
        Drag(new(-100, 10), 5, onStrip);
        Assert.True(_strip.Offset.X > 50 && _list.Offset.Y == 0);
        var stripOffset = _strip.Offset.X;
        Drag(new(-10, 100), 5, onStrip);
        Assert.True(_list.Offset.Y > 50 && _strip.Offset.X >= stripOffset);

        (_list.Enabled, _list.Offset) = (false, default);
        Drag(new(-10, 100), 5, Middle);
        Assert.Equal(0, _list.Offset.Y);
    }

    [Fact]
    public void The_mouse_wheel_scrolls_a_horizontal_strip_only_if_the_page_cannot_scroll()
    {
        App.Pointer.Move(_strip.Node.ScreenRect.Center);
        App.Pointer.Scroll(new(0, -100));
        _game.Run(1);
        Assert.Equal((0, 100), (_strip.Offset.X, _list.Offset.Y));

        (_list.Enabled, _list.Offset) = (false, default);
        App.Pointer.Scroll(new(0, -100));
        _game.Run(1);
        Assert.Equal((100, 0), (_strip.Offset.X, _list.Offset.Y));
    }

    [Fact]
    public void A_tap_during_inertia_stops_the_scrolling_without_clicking()
    {
        Drag(new(0, 200), frames: 4);
        _game.Run(0.1);
        _game.Tap(Middle);
        var stopped = _list.Offset.Y;
        _game.Run(0.1);
        Assert.Equal((stopped, 0), (_list.Offset.Y, _clicks));
        _game.Tap(Middle);
        Assert.Equal(1, _clicks);
    }

    [Fact]
    public void Double_clicking_a_popup_neither_stops_nor_clicks_the_scrolling_list_below()
    {
        Drag(new(0, 200), frames: 4);
        var popup = new Node().Size(400, 400);
        Button(popup, popup.Destroy).Node.Parent = App.Scenes.Active.Root;
        var pressed = _list.Offset.Y;
        _game.Tap(Middle);
        _game.Tap(Middle);
        Assert.True(!popup.IsAlive && _list.Offset.Y > pressed + 10);
        Assert.Equal(0, _clicks);
    }

    [Fact]
    public void BringIntoView_scrolls_no_further_than_necessary()
    {
        var item = new Node().Size(50, 50);
        item.Parent = _list.Content;
        _game.Frame();
        _list.BringIntoView(item);
        _game.Run(1);
        Assert.Equal(650, _list.Offset.Y, 0.1f);
        _list.BringIntoView(_strip, smoothly: false);
        Assert.Equal(0, _list.Offset.Y);
    }

    [Theory]
    [InlineData(4, 75, 76)]
    [InlineData(-4, 116, 115)]
    public void The_edge_fade_reaches_the_border_even_at_fractional_pixel_positions(float shift, int edge, int inside)
    {
        _list.Content.Add(new Panel { Style = Color.White });
        _list.Node.Position += new Vector2(0, shift);
        _list.Offset = new(0, 300);
        _game.Frame();
        using var picture = _game.Draw(0.1f);
        Assert.True(picture.GetPixel(54, edge).Red < picture.GetPixel(54, inside).Red);
    }

    public void Dispose() => _game.Dispose();

    void Drag(Vector2 delta, int frames, Vector2? from = null)
    {
        var start = from ?? Middle;
        App.Pointer.Press(start);
        for (var i = 1; i <= frames; i++)
        {
            App.Pointer.Move(start + delta * i / frames);
            _game.Frame();
        }

        App.Pointer.Release(start + delta);
        _game.Frame();
    }
}
