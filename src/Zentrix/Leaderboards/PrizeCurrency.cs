namespace Velkor.Zentrix.Leaderboards;

/// <summary>
/// The currency of a leaderboard's prizes. Games with a cash-only entry count for <see cref="Cash"/>, all others for <see cref="Gems"/>.
/// </summary>
public enum PrizeCurrency : byte
{
    Cash = 0,
    Gems = 1,
}
