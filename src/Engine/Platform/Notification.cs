using Velkor.Engine.Art;

namespace Velkor.Engine.Platform;

/// <summary>Something to tell the player, even while another program is on the screen.</summary>
public sealed record Notification(int Id, string Title, string Text)
{
    public Picture? Icon { get; init; }

    /// <summary>Comes back with the notification when the player presses it.</summary>
    public string Data { get; init; } = "";

    /// <summary>Isn't shown while the player looks at the program anyway.</summary>
    public bool OnlyWhileHidden { get; init; }
}
