/*
 * Checks the tween methods of nodes and widgets in a running game without a window. Headless
 * supplies the game, every test animates a child of the active scene, and Run or Frame lets time
 * pass.
 */
using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Engine.Tweens;
using Velkor.Engine.Widgets;

namespace Engine.Tests.Tweens;

public sealed class NodeTweenTests : IDisposable
{
    readonly Headless _game = new();
    readonly Node _card;

    public NodeTweenTests() => _card = App.Scenes.Active.Root.AddChild("Card");

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Tweens_end_at_their_targets_and_shakes_return_to_the_start()
    {
        var image = _card.Add(new Image());
        _card.ScaleTo(new Vector2(2, 1), 0.1);
        _card.MoveWorldTo(new(300, 400), 0.1);
        _card.RotateTo(720, 0.1);
        image.FadeTo(0.5f, 0.1);
        _game.Run(0.2);
        Assert.Equal((new Vector2(2, 1), new Vector2(300, 400), 720, 0.5f), (_card.Scale, _card.WorldPosition, _card.Rotation, image.Color.A));

        // Turning takes the shortest way: from 720 the nearest angle equal to -10 is 710, not -10
        // itself.
        _card.TurnTo(-10, 0.1);
        _game.Run(0.2);
        Assert.Equal(710, _card.Rotation);
        _card.Rotation = 720;

        _card.ShakePosition(20, 0.3);
        _card.ShakeRotation(30, 0.3);
        // A third of the way through, both shakes must be visible.
        _game.Run(0.1);
        Assert.True(_card.WorldPosition != new Vector2(300, 400) && _card.Rotation != 720);
        _game.Run(0.3);
        Assert.Equal(0, Vector2.Distance(_card.WorldPosition, new(300, 400)) + _card.Rotation - 720, 0.01);
    }

    [Fact]
    public void Destroying_a_node_stops_its_tweens()
    {
        var calls = 0;
        _card.MoveTo(new(100, 0), 0.1f).OnComplete(() => calls++);
        _card.Sequence().Append(_card.ScaleTo(2, 0.1f)).Call(() => calls++);
        // Lets the tweens start, so that running ones are stopped.
        _game.Frame();
        _card.Destroy();
        _game.Run(0.5);
        Assert.Equal(0, calls);
    }

    [Fact]
    public void Endless_tweens_pause_without_input_and_continue_from_the_same_position()
    {
        _card.MoveXTo(100, 10).Ease(Ease.Linear).BackAndForth();
        _game.Run(122);
        var position = _card.Position.X;
        // The tween is already paused by now, or it would move 50 units in these 5 seconds.
        _game.Run(5);
        Assert.Equal(position, _card.Position.X);

        // Any input wakes it. At 100 units in 10 seconds, the next second adds about 10, without
        // catching up on the pause.
        App.Pointer.Move(default);
        _game.Run(1);
        Assert.Equal(10, _card.Position.X - position, 1f);
    }
}
