namespace Velkor.Zentrix.Screens.NoMoney;

/// <summary>What the player is short of.</summary>
public enum NoMoneyType
{
    None = -1,
    NoCash = 0,
    NoGems = 1,
}
