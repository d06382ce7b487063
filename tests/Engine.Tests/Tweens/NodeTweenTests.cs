using System.Numerics;
using Velkor.Engine.Nodes;
using Velkor.Engine.Tweens;

namespace Velkor.Engine.Tests.Tweens;

public sealed class NodeTweenTests : IDisposable
{
    readonly Headless _program = new();
    readonly Node _card;

    public NodeTweenTests() => _card = App.Scenes.Active.Root.AddChild("Card");

    public void Dispose() => _program.Dispose();

    [Fact]
    public void ADestroyedNodeTakesItsTweensAlong()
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
    public void ASetKeepsItsTweensAtRestUntilAsked()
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
