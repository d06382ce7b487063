namespace Velkor.Zentrix.Tournaments;

/// <summary>The prize of a place for those who have paid this entry fee.</summary>
public readonly record struct PrizeOption(double tokens, uint tickets, uint medalsMultiplayer, uint medals, uint experience);
