namespace Velkor.Zentrix.Look;

/// <summary>Marks the parent node of all screens and messages. It is hidden during games, so they wait until the game ends.</summary>
sealed class ScreensRoot : Component
{
    public static Node Find() => App.Scenes.Root.Find<ScreensRoot>()!.Node;
}
