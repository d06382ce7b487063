namespace Velkor.Zentrix.Ads.Local;

/// <summary>
/// The simulated outcome of local ads. Developers can change it with the console command <c>ads</c>, for example <c>ads skip</c>.
/// </summary>
enum AdOutcome
{
    /// <summary>The ad plays to the end, and a rewarded ad gives its reward.</summary>
    Success,

    /// <summary>A rewarded ad closes before the reward, as if the player had skipped it.</summary>
    Skip,

    /// <summary>The ad doesn't open.</summary>
    Failure,

    /// <summary>No ad is available.</summary>
    NoFill,
}
