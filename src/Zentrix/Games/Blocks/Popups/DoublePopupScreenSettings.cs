using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Games.Blocks.Popups;

/// <summary>A message with a second line, which may be empty.</summary>
public sealed record DoublePopupScreenSettings : PopupSettings
{
    public string Message2 { get; init; } = "";

    /// <summary>How long it stays; the template knows without one.</summary>
    public float? ShowTime { get; init; }
}
