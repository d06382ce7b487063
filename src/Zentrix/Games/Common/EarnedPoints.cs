using System.Numerics;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Games.Common;

/// <summary>Shows points that rise from where they were earned, and fade.</summary>
public static class EarnedPoints
{
    const float RiseDistance = 75;
    const float Seconds = 1;

    /// <param name="scale">The scale of the text, for parents that use world units.</param>
    public static void Show(long points, Node parent, Vector2 position, float scale = 1)
    {
        var text = Line($"+{points:N0}", GameMessage.Small).Size(240, 90);
        (text.Node.Scale, text.Node.Position, text.Node.SortingOrder) = (new(scale), position, 5);
        text.Node.SetParent(parent);
        text.MoveBy(new(0, RiseDistance * scale), Seconds);
        text.FadeTo(0, Seconds).Ease(Ease.InQuad).OnComplete(text.Node.Destroy);
    }
}
