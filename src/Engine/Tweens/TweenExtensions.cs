using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Tweens;

/// <summary>Tweens for nodes and their components.</summary>
public static class TweenExtensions
{
    /// <summary>Moves the node relative to its anchors.</summary>
    public static Motion MoveTo(this IHasNode item, Vector2 position, double seconds) => App.Tweens.To(
        item, item => item.Node.AnchoredPosition, (item, position) => item.Node.AnchoredPosition = position, position, seconds);

    public static Motion MoveBy(this IHasNode item, Vector2 offset, double seconds) => item.MoveTo(offset, seconds).Relative();

    public static Motion MoveXTo(this IHasNode item, float x, double seconds) => App.Tweens.To(
        item,
        item => item.Node.AnchoredPosition.X,
        (item, x) => item.Node.AnchoredPosition = item.Node.AnchoredPosition with { X = x },
        x, seconds);

    public static Motion MoveYTo(this IHasNode item, float y, double seconds) => App.Tweens.To(
        item,
        item => item.Node.AnchoredPosition.Y,
        (item, y) => item.Node.AnchoredPosition = item.Node.AnchoredPosition with { Y = y },
        y, seconds);

    /// <summary>Moves the node relative to its parent's pivot.</summary>
    public static Motion MoveLocalTo(this IHasNode item, Vector2 position, double seconds) => App.Tweens.To(
        item, item => item.Node.Position, (item, position) => item.Node.Position = position, position, seconds);

    public static Motion MoveWorldTo(this IHasNode item, Vector2 position, double seconds) => App.Tweens.To(
        item, item => item.Node.WorldPosition, (item, position) => item.Node.WorldPosition = position, position, seconds);

    public static Motion ScaleTo(this IHasNode item, float scale, double seconds) => item.ScaleTo(new Vector2(scale), seconds);

    public static Motion ScaleTo(this IHasNode item, Vector2 scale, double seconds) => App.Tweens.To(
        item, item => item.Node.Scale, (item, scale) => item.Node.Scale = scale, scale, seconds);

    /// <summary>In degrees, counter-clockwise. With more than 360 degrees, the node turns more than once.</summary>
    public static Motion RotateTo(this IHasNode item, float degrees, double seconds) => App.Tweens.To(
        item, item => item.Node.Rotation, (item, degrees) => item.Node.Rotation = degrees, degrees, seconds);

    /// <summary>Rotates the node to this angle in the shorter direction.</summary>
    public static Motion TurnTo(this IHasNode item, float degrees, double seconds) => item.RotateTo(degrees, seconds).ShorterWay();

    public static Motion FadeTo(this Graphic graphic, float alpha, double seconds) => App.Tweens.To(
        graphic, graphic => graphic.Color.A, (graphic, alpha) => graphic.Color = graphic.Color.WithAlpha(alpha), alpha, seconds);

    public static Motion FadeTo(this FadeGroup group, float alpha, double seconds) => App.Tweens.To(
        group, group => group.Alpha, (group, alpha) => group.Alpha = alpha, alpha, seconds);

    /// <summary>Shakes the node by up to this many units; <paramref name="vibrato"/> is how often per second it turns.</summary>
    public static Tween ShakePosition(
        this IHasNode item, float strength, double seconds, int vibrato = 10, float randomness = 90) =>
        App.Tweens.Shake(
            item, (item, offset) => item.Node.AnchoredPosition += offset, new(strength), seconds, vibrato, randomness);

    public static Tween ShakeRotation(this IHasNode item, float degrees, double seconds, int vibrato = 10) =>
        App.Tweens.Shake(item, (item, offset) => item.Node.Rotation += offset.X, new(degrees, 0), seconds, vibrato, 0);

    /// <summary>Creates an empty sequence with this item as its target.</summary>
    public static Sequence Sequence(this IHasNode item) => App.Tweens.Sequence(item);
}
