namespace Velkor.Zentrix.Sessions;

/// <summary>The part of the program that the player is in.</summary>
public enum AppState
{
    /// <summary>Starting, before the menu.</summary>
    Start,
    Menu,
    Game,
}
