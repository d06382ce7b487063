using System.Numerics;

namespace Velkor.Framework.Unused.Popups;

/// <summary>What a floating message says, and where it appears unless its template knows.</summary>
public record PopupSettings
{
    public bool IsOverridePosition { get; init; }

    /// <summary>Used only when <see cref="IsOverridePosition"/> is set.</summary>
    public Vector2 ScreenPosition { get; init; }

    public required string Message { get; init; }
}
