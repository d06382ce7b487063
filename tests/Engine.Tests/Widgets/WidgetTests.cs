using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Drawing;
using Velkor.Engine.Input;
using Velkor.Engine.Nodes;
using Velkor.Engine.Text;
using Velkor.Engine.Widgets;
using static Velkor.Engine.Build;

namespace Engine.Tests.Widgets;

public sealed class WidgetTests : IDisposable
{
    readonly Headless _game = new();

    [Fact]
    public void An_endless_wheel_picker_stops_at_one_of_its_items()
    {
        var wheel = new Node().Size(300, 450).Add(new WheelPicker { Items = ["a", "b", "c"], Style = new TextStyle(), IsEndless = true });
        Show(wheel);
        var middle = wheel.Node.ScreenRect.Center;
        _game.Tap(middle + new Vector2(0, 90));
        _game.Run(1);
        Assert.Equal(2, wheel.Selected);

        App.Pointer.Press(middle);
        App.Pointer.Move(middle + new Vector2(0, 20));
        App.Pointer.Move(middle + new Vector2(0, 140));
        _game.Run(0.3);
        App.Pointer.Release(middle + new Vector2(0, 140));
        _game.Run(1);
        Assert.Equal(0, wheel.Selected);
    }

    [Fact]
    public void A_wheel_picker_moves_one_item_per_mouse_wheel_step_even_in_small_increments()
    {
        var wheel = new Node().Size(300, 450).Add(new WheelPicker { Items = [.. "abcdefgh".Select(letter => $"{letter}")], Style = new TextStyle() });
        Show(wheel);
        App.Pointer.Move(wheel.Node.ScreenRect.Center);
        for (var i = 0; i < 20; i++) App.Pointer.Scroll(new(0, -Pointer.WheelStep / 10));
        _game.Run(1);
        Assert.Equal(2, wheel.Selected);
        App.Pointer.Scroll(new(0, Pointer.WheelStep));
        _game.Run(1);
        Assert.Equal(1, wheel.Selected);
    }

    [Fact]
    public void A_drop_down_selects_the_clicked_item_and_closes()
    {
        var caption = Label("", new TextStyle());
        var choice = Row(caption).Size(400, 100).Add(new DropDown
        {
            Caption = caption, Items = ["a", "b", "c"], Item = text => new Node(text).Height(100), ListStyle = new PanelStyle(),
        });
        Show(choice);
        _game.Tap(choice);
        // A double click opens it once.
        _game.Tap(choice);
        _game.Tap(App.Scenes.Active.Root.FindAll<Button>().Single(item => item.Node.Name == "b"));
        Assert.Equal((1, "b"), (choice.Selected, caption.Text));
        Assert.Null(App.Scenes.Active.Root.Find<Button>());
    }

    [Fact]
    public void A_toggle_changes_once_on_a_double_click_and_shows_values_set_by_code()
    {
        var track = new Node().Size(136, 80).Add(new Panel { Style = new PanelStyle() });
        var knob = track.Node.AddChild().Size(64, 64);
        var toggle = track.Node.Add(new Toggle { Knob = knob, Track = track });
        Show(toggle);
        _game.Tap(toggle);
        _game.Tap(toggle);
        Assert.True(toggle.IsOn);
        toggle.IsOn = false;
        _game.Run(0.3);
        Assert.Equal((false, 0), (toggle.IsOn, knob.AnchorMin.X));
        _game.Tap(toggle);
        Assert.True(toggle.IsOn);
    }

    [Fact]
    public void Only_the_holes_of_a_cutout_let_presses_through()
    {
        var clicks = "";
        var buttons = Row().Gap(50).Size(400, 100);
        foreach (var name in "abc") buttons.Instantiate(() => Button(new Node().Size(100, 100), () => clicks += name));
        Show(buttons);
        Show(new Node().Fill().Add(new Cutout { Targets = [buttons.Children[0], buttons.Children[2]], LetsPressesThrough = true }));
        foreach (var button in buttons.Children) _game.Tap(button);
        Assert.Equal("ac", clicks);
    }

    [Fact]
    public void The_holes_of_a_cutout_stay_where_they_are_when_it_moves()
    {
        var target = new Node().Size(100, 100);
        Show(target);
        var cutout = new Node().Fill().Add(new Cutout { Targets = [target], Color = Color.White });
        Show(cutout);
        // After so many unchanged frames, it is drawn from a recording.
        for (var i = 0; i < 100; i++) _game.Draw(0.1f).Dispose();
        cutout.Node.Position += new Vector2(80, 0);
        _game.Frame();
        using var picture = _game.Draw(0.1f);
        // In the middle of the target, and beside it.
        Assert.Equal((0, 255), (picture.GetPixel(54, 96).Red, picture.GetPixel(61, 96).Red));
    }

    public void Dispose() => _game.Dispose();

    void Show(IHasNode item)
    {
        item.Node.Parent = App.Scenes.Active.Root;
        _game.Frame();
    }
}
