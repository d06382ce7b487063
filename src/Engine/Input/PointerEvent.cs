using System.Numerics;

namespace Velkor.Engine.Input;

/// <summary>What the pointer did, in screen units.</summary>
public readonly record struct PointerEvent(Vector2 Position, Vector2 Delta, Vector2 PressedAt)
{
    /// <summary>The way since the press.</summary>
    public Vector2 Travel => Position - PressedAt;
}
