using System.Numerics;

namespace Velkor.Engine.Input;

/// <summary>A pointer event, with positions in screen units.</summary>
/// <param name="IsCanceled">True if the press was canceled, for example because the window lost the focus.</param>
public readonly record struct PointerEvent(Vector2 Position, Vector2 Delta, Vector2 PressedAt, bool IsCanceled = false)
{
    /// <summary>The movement since the press.</summary>
    public Vector2 Travel => Position - PressedAt;
}
