using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Progress;

/// <summary>Describes how to claim a reward, and how to check whether the player received it.</summary>
public sealed record RewardClaim(string Path, BalanceChange Change)
{
    /// <summary>Request body that identifies the reward, for endpoints with several rewards.</summary>
    public object? Request { get; init; }

    /// <summary>Marks the reward as claimed locally, so that it can't be claimed twice while the server can't be reached.</summary>
    public required Action<RewardClaimResponseData> MarkClaimed { get; init; }

    /// <summary>Reloads the state that shows whether the reward was claimed. Not needed if the player's level shows it.</summary>
    public Func<Task> Reload { get; init; } = () => Task.CompletedTask;

    /// <summary>Returns the rewards that were claimed since the button was pressed.</summary>
    public required Func<IReadOnlyList<RewardItem>> FindRewards { get; init; }
}
