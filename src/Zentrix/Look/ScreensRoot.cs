namespace Velkor.Zentrix.Look;

/// <summary>Marks the node below which all screens and news lie. It is hidden during games, and so they wait there.</summary>
sealed class ScreensRoot : Component
{
    public static Node Find() => App.Scenes.Top.Find<ScreensRoot>()!.Node;
}
