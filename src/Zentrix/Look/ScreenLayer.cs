namespace Velkor.Zentrix.Look;

/// <summary>The layers above all scenes, from bottom to top.</summary>
public static class ScreenLayer
{
    /// <summary>The app bar, while rewards fly to it from a screen that covers the menu.</summary>
    public const int AppBar = 3;

    /// <summary>Rewards fly over the app bar and all screens.</summary>
    public const int Rewards = 4;

    public const int Game = 5;

    public const int Loading = 10;
    public const int InputBlock = 20;
    public const int Ad = 25;

    /// <summary>Screens that must always be visible and usable: no connection, an update, a blocked account.</summary>
    public const int Notice = 30;

    /// <summary>Toasts, which slide in over everything.</summary>
    public const int Notification = 40;
}
