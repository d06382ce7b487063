namespace Velkor.Zentrix.Sessions;

/// <summary>Where the player is.</summary>
public enum Place
{
    /// <summary>On the way into the menu.</summary>
    Start,
    Menu,
    Game,
}
