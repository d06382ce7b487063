using System.Numerics;

namespace Velkor.Engine.Input;

/// <summary>What the pointer did, in screen units.</summary>
/// <param name="IsMeant">False for a release that isn't the player's: the window has lost the pointer.</param>
public readonly record struct PointerEvent(Vector2 Position, Vector2 Delta, Vector2 PressedAt, bool IsMeant = true)
{
    /// <summary>The way since the press.</summary>
    public Vector2 Travel => Position - PressedAt;
}
