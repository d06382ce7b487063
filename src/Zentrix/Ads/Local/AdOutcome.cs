namespace Velkor.Zentrix.Ads.Local;

/// <summary>How the local advertisements go. Players get the first; developers choose with the console: <c>ads skip</c>.</summary>
enum AdOutcome
{
    /// <summary>The reward comes when the time is up.</summary>
    Success,

    /// <summary>One with a reward closes before there is any, as if the player were impatient.</summary>
    Skip,

    /// <summary>It doesn't open.</summary>
    Failure,

    /// <summary>There is none to show.</summary>
    NoFill,
}
