using System.Numerics;

namespace Velkor.Extras.Popups;

/// <summary>The text of a floating message, and optionally a position that replaces the template's.</summary>
public record PopupSettings
{
    public bool IsOverridePosition { get; init; }

    /// <summary>Used only if <see cref="IsOverridePosition"/> is set.</summary>
    public Vector2 ScreenPosition { get; init; }

    public required string Message { get; init; }
}
