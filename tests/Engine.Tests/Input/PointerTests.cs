using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Drawing;
using Velkor.Engine.Input;
using Velkor.Engine.Nodes;

namespace Engine.Tests.Input;

public sealed class PointerTests : IDisposable
{
    readonly Headless _game = new();
    readonly List<string> _calls = [];

    [Fact]
    public void A_click_reaches_the_topmost_area_only()
    {
        var below = Area("below", 300);
        var above = Area("above", 100);
        _game.Tap(above);
        Expect("above clicked");

        above.Node.Add(new FadeGroup { Interactable = false });
        _game.Tap(above);
        Expect();

        above.Node.Get<FadeGroup>()!.BlocksPointer = false;
        _game.Run(0.5); // otherwise, this would be a double click
        _game.Tap(above);
        Expect("below clicked");
        below.Enabled = false;
        _game.Tap(above);
        Expect();
    }

    [Fact]
    public void A_drag_goes_to_the_ancestor_that_accepts_its_direction()
    {
        var list = Area("list", 600);
        list.DragAxis = DragAxis.Vertical;
        list.DragStarted += _ => _calls.Add("drag");
        list.DragEnded += _ => _calls.Add("drag ended");
        var button = Area("button", 100, list.Node);

        Drag(new(0, 60));
        Expect("drag", "drag ended");
        Drag(new(30, 0));
        Expect("button clicked");
        Drag(new(200, 0));
        Expect();
        Assert.True(button.IsRunning);
    }

    [Fact]
    public void A_click_reaches_both_a_pass_through_area_and_the_one_below()
    {
        Area("below", 300);
        Area("glass", 300).PassesThrough = true;
        _game.Tap(new Vector2(540, 960));
        Expect("glass clicked", "below clicked");
    }

    [Fact]
    public void Pressed_areas_always_get_the_release_but_a_click_only_if_still_hit()
    {
        var start = new Vector2(540, 960);
        var button = Area("button", 100);
        button.Pressed += _ => throw new InvalidOperationException("A handler fails");
        button.Released += _ => _calls.Add("button released");
        var glass = Area("glass", 100);
        glass.PassesThrough = true;
        glass.Released += _ => _calls.Add("glass released");
        Drag(new(0, 300));
        Expect("glass released", "button released");

        App.Pointer.Press(start);
        _game.Frame();
        App.Pointer.Scroll(new(0, 1));
        button.Node.Add(new FadeGroup { Interactable = false });
        App.Pointer.Release(start);
        _game.Frame();
        Expect("glass released", "button released", "glass clicked");
    }

    [Fact]
    public void A_canceled_press_ends_without_a_click_and_the_next_press_works()
    {
        var button = Area("button", 100);
        button.Released += _ => _calls.Add("button released");
        App.Pointer.Press(new(540, 960));
        App.Pointer.Cancel();
        _game.Frame();
        Expect("button released");
        Assert.False(App.Pointer.IsDown);
        _game.Tap(button);
        Expect("button released", "button clicked");
    }

    public void Dispose() => _game.Dispose();

    PointerArea Area(string name, float size, Node? parent = null)
    {
        var node = (parent ?? App.Scenes.Active.Root).AddChild(name);
        node.Size = new(size);
        var area = node.Add(new PointerArea());
        area.Clicked += _ => _calls.Add($"{name} clicked");
        return area;
    }

    void Drag(Vector2 delta)
    {
        var start = new Vector2(540, 960);
        App.Pointer.Press(start);
        App.Pointer.Move(start + delta / 2);
        App.Pointer.Move(start + delta);
        App.Pointer.Release(start + delta);
        _game.Frame();
    }

    void Expect(params string[] calls)
    {
        Assert.Equal(calls, _calls);
        _calls.Clear();
    }
}
