/*
 * Holds a diamond's fixed place and its collected flag, which Flight sets after Touches reports
 * contact.
 */
using System.Numerics;

namespace Velkor.Zentrix.Games.Vortawing.Rules;

public sealed class Diamond(Vector2 position)
{
    public Vector2 Position => position;

    public bool IsCollected { get; internal set; }

    internal bool Touches(Vector2 flyer) => Shape.Touch(Shape.Flyer, flyer, 0, Shape.Diamond, position, 0);
}
