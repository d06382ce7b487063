namespace Velkor.Zentrix.Ads.Local;

/// <summary>The simulated outcome of local ads. Players get the first one; developers choose with the console: <c>ads skip</c>.</summary>
enum AdOutcome
{
    /// <summary>The reward comes when the time is up.</summary>
    Success,

    /// <summary>A rewarded ad closes before the reward, as if the player had skipped it.</summary>
    Skip,

    /// <summary>It doesn't open.</summary>
    Failure,

    /// <summary>There is none to show.</summary>
    NoFill,
}
