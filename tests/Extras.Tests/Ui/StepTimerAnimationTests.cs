/*
 * Tests an animation that turns a node step by step and pauses after each turn, by running a
 * headless game and reading the node's rotation. Add attaches the animation with fixed settings;
 * it starts without a call to Play. A step takes 0.2 seconds of turning plus 0.05 of delay, and
 * the expected angles follow from that.
 */
using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Engine.Tweens;
using Velkor.Extras.Ui;

namespace Extras.Tests.Ui;

public sealed class StepTimerAnimationTests : IDisposable
{
    readonly Headless _game = new();
    /// <summary>
    /// Field initialisers run in textual order, so this line must stay below the one that starts
    /// the game.
    /// </summary>
    readonly Node _hand = App.Scenes.Active.Root.AddChild("Hand");

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(false, "90 180 270 0")]
    [InlineData(true, "90 180 270 0 90 180")]
    public void The_hand_rests_at_every_step(bool isLoop, string expected)
    {
        Add(isLoop);
        var rests = new List<float>();
        var last = _hand.Rotation;
        // At 60 frames a second, 100 frames last about 1.67 seconds, enough for six steps of 0.25
        // seconds. Without the loop the hand stops after one full turn.
        for (var frame = 0; frame < 100; frame++)
        {
            _game.Frame();
            // Two frames with the same angle mean a rest, which is recorded once however long it
            // lasts. The initial rest at 0 is left out because LastOrDefault returns 0 for an
            // empty list.
            if (_hand.Rotation == last && rests.LastOrDefault() != last) rests.Add(last);
            last = _hand.Rotation;
        }

        Assert.Equal(expected, string.Join(" ", rests));
    }

    [Fact]
    public void Play_restarts_the_animation_and_Stop_leaves_it_at_its_current_angle()
    {
        var animation = Add(isLoop: true);
        _game.Run(0.4);
        Assert.InRange(_hand.Rotation, 90, 180);

        // Without a restart the hand would have reached 180 by 0.5 seconds, outside the range
        // below.
        animation.Play();
        _game.Run(0.1);
        Assert.InRange(_hand.Rotation, 1, 89);

        animation.Stop();
        var angle = _hand.Rotation;
        _game.Run(0.5);
        Assert.Equal(angle, _hand.Rotation);
    }

    StepTimerAnimation Add(bool isLoop) => _hand.Add(new StepTimerAnimation
    {
        AnimationObj = _hand,
        IsLoop = isLoop,
        StepAngle = 90,
        Curve = Ease.Linear,
        StepDuration = 0.2f,
        StepDelay = 0.05f,
    });
}
