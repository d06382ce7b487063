using Velkor.Engine.Art;

namespace Velkor.Engine.Platform;

/// <summary>Something to tell the player, even while another program is on the screen.</summary>
public sealed record Notification(int Id, string Title, string Text)
{
    public Picture? Icon { get; init; }

    /// <summary>Payload for the game, returned when the player presses the notification.</summary>
    public string Data { get; init; } = "";

    /// <summary>Skipped if the game is visible when the notification is due.</summary>
    public bool OnlyWhileHidden { get; init; }
}
