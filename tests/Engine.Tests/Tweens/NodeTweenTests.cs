using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Drawing;
using Velkor.Engine.Nodes;
using Velkor.Engine.Tweens;
using Velkor.Engine.Widgets;

namespace Engine.Tests.Tweens;

public sealed class NodeTweenTests : IDisposable
{
    readonly Headless _program = new();
    readonly Node _card;

    public NodeTweenTests() => _card = App.Scenes.Active.Root.AddChild("Card");

    public void Dispose() => _program.Dispose();

    [Fact]
    public void Each_tween_brings_its_part_to_the_goal()
    {
        var image = _card.Add(new Image());
        var content = new Node("Content").Size(100, 900);
        var scroll = Build.Scroll(content).Size(100, 100);
        scroll.Node.Parent = _card.Parent;
        _card.SizeTo(new(200, 100), 0.1);
        _card.MoveWorldTo(new(300, 400), 0.1);
        _card.RotateBy(720, 0.1);
        image.TintTo(Color.Black, 0.1);
        image.FillTo(0.5f, 0.1);
        scroll.ScrollTo(default, 0.1);
        _program.Run(0.2);
        Assert.Equal((new Vector2(200, 100), new Vector2(300, 400), 720), (_card.Size, _card.WorldPosition, _card.Rotation));
        Assert.Equal((Color.Black, 0.5f, 800), (image.Color, image.FillAmount, scroll.Offset.Y));

        _card.TurnTo(-10, 0.1);
        _program.Run(0.2);
        Assert.Equal(710, _card.Rotation);
        _card.Rotation = 720;

        _card.ShakePosition(20, 0.3);
        _card.ShakeScale(0.5f, 0.3);
        _card.ShakeRotation(30, 0.3);
        _program.Run(0.1);
        Assert.True(_card.WorldPosition != new Vector2(300, 400) && _card.Scale != Vector2.One && _card.Rotation != 720);
        _program.Run(0.3);
        Assert.Equal(0, Vector2.Distance(_card.WorldPosition, new(300, 400)) + Vector2.Distance(_card.Scale, Vector2.One) + _card.Rotation - 720, 0.01);
    }

    [Fact]
    public void A_destroyed_node_takes_its_tweens_along()
    {
        var calls = 0;
        _card.MoveTo(new(100, 0), 0.1f).OnComplete(() => calls++).OnKill(() => calls++);
        _card.Sequence().Append(_card.ScaleTo(2, 0.1f)).Call(() => calls++);
        _program.Frame();
        _card.Destroy();
        _program.Run(0.5);
        Assert.Equal(0, calls);
    }

    [Fact]
    public void A_set_keeps_its_tweens_at_rest_until_asked()
    {
        var set = _card.Add(new TweenSet
        {
            { "ShowAnim", _card.ScaleTo(1, 0.3f).From(0).Delay(0.2) },
            { "ShowAnim", _card.MoveTo(new(0, 40), 0.4f) },
        });
        _program.Run(0.5);
        Assert.Equal((Vector2.One, Vector2.Zero), (_card.Scale, _card.AnchoredPosition));
        Assert.Equal(0.5, set.LengthOf("ShowAnim"), 0.001);
        Assert.Equal(0, set.LengthOf("PulseAnim"));

        for (var round = 0; round < 2; round++)
        {
            set.Restart("ShowAnim");
            Assert.Equal((Vector2.Zero, Vector2.Zero), (_card.Scale, _card.AnchoredPosition));
            _program.Run(0.55);
            Assert.Equal((Vector2.One, new Vector2(0, 40)), (_card.Scale, _card.AnchoredPosition));
        }

        set.Rewind("ShowAnim");
        _program.Run(0.5);
        Assert.Equal((Vector2.Zero, Vector2.Zero), (_card.Scale, _card.AnchoredPosition));
    }
}
