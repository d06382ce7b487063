namespace Velkor.Zentrix.Sessions;

/// <summary>What the loading screen covers, and so how it looks.</summary>
public enum LoadingScreenType : byte
{
    Default = 0,
    EnterTournament = 1,
    ExitTournament = 2,
    Tutorial = 4,
}
