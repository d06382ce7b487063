using Velkor.Engine.Art;

namespace Velkor.Engine.Platform;

/// <summary>A message to the player, shown even while another program has the focus.</summary>
public sealed record Notification(int Id, string Title, string Text)
{
    public Picture? Icon { get; init; }

    /// <summary>Payload for the game, returned when the player presses the notification.</summary>
    public string Data { get; init; } = "";

    /// <summary>Skipped if the game is visible when the notification is due.</summary>
    public bool OnlyWhileHidden { get; init; }
}
