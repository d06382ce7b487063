namespace Velkor.Zentrix.Menu;

/// <summary>The pages of the main menu, from left to right.</summary>
public enum MenuTab
{
    Main = 0,
    Recent = 1,
    Gift = 2,
    Wallet = 3,
}
