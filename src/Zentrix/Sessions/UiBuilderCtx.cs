using Velkor.Zentrix.Look.Avatars;

namespace Velkor.Zentrix.Sessions;

/// <summary>Where screens are built and what they are built from; one record, shared by all.</summary>
public sealed class UiBuilderCtx
{
    public required Node UiRoot { get; init; }
    public required SettingsContent Settings { get; init; }
    public required ContentStorage ContentStorage { get; init; }
    public required RemoteSpritesStorage SpritesStorage { get; init; }

    // Each running state makes its own five, from bottom to top, and takes them with it.
    public Node MainScreensRoot { get; set; } = null!;
    public Node VfxScreensRoot { get; set; } = null!;
    public Node TutorialRoot { get; set; } = null!;
    public Node WaitingScreenRoot { get; set; } = null!;
    public Node ErrorPopupsRoot { get; set; } = null!;
}
