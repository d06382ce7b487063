namespace Velkor.Zentrix.Look;

/// <summary>The layers above all scenes, from bottom to top.</summary>
public static class ScreenLayer
{
    /// <summary>Rewards fly over the menu and all screens above it.</summary>
    public const int Rewards = 3;

    public const int Game = 5;

    public const int Loading = 10;
    public const int InputBlock = 20;
    public const int Ad = 25;

    /// <summary>Screens that must always be visible and usable: no connection, an update, a blocked account.</summary>
    public const int Notice = 30;

    /// <summary>Toasts, which slide in over everything.</summary>
    public const int Notification = 40;
}
