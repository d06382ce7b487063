namespace Velkor.Zentrix.Tournaments.NoMoney;

/// <summary>What the player is short of.</summary>
public enum NoMoneyType
{
    None = -1,
    NoCash = 0,
    NoGems = 1,
}
