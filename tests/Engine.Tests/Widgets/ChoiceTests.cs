using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Layout;
using Velkor.Engine.Nodes;
using Velkor.Engine.Text;
using Velkor.Engine.Widgets;
using static Velkor.Engine.Build;

namespace Engine.Tests.Widgets;

public sealed class ChoiceTests : IDisposable
{
    readonly Headless _game = new();

    [Fact]
    public void An_endless_wheel_rests_on_one_of_its_texts()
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
    public void The_player_chooses_from_the_open_list()
    {
        var caption = Label("", new TextStyle());
        var choice = Row(caption).Size(400, 100).Add(new DropDown
        {
            Caption = caption, Items = ["a", "b", "c"], Item = text => new Node(text).Height(100), ListStyle = new PanelStyle(),
        });
        Show(choice);
        _game.Tap(choice);
        _game.Tap(App.Scenes.Active.Root.FindAll<Button>().Single(item => item.Node.Name == "b"));
        Assert.Equal((1, "b"), (choice.Selected, caption.Text));
        Assert.Null(App.Scenes.Active.Root.Find<Button>());
    }

    [Fact]
    public void Only_the_hole_of_a_cutout_lets_presses_through()
    {
        var clicks = "";
        var buttons = Row(Button(new Node().Size(100, 100), () => clicks += "a"), Button(new Node().Size(100, 100), () => clicks += "b"));
        Show(buttons.Size(400, 100).Along(Align.Stretch));
        Show(new Node().Fill().Add(new Cutout { Target = buttons.Children[1], IsOpen = true }));
        _game.Tap(buttons.Children[0]);
        _game.Tap(buttons.Children[1]);
        Assert.Equal("b", clicks);
    }

    public void Dispose() => _game.Dispose();

    void Show(IHasNode item)
    {
        item.Node.Parent = App.Scenes.Active.Root;
        _game.Frame();
    }
}
