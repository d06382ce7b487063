namespace Velkor.Zentrix.Progress;

/// <summary>How a reward is claimed, and how it is known that the player has it.</summary>
public sealed record RewardClaim(string Path, BalanceChange Change)
{
    /// <summary>Says which reward, where the path has several.</summary>
    public object? Request { get; init; }

    /// <summary>Takes it for claimed, so that it can't be claimed again while the server can't be asked.</summary>
    public required Action<RewardClaimResponseData> MoveOn { get; init; }

    /// <summary>Asks whether it is claimed, if the player's level doesn't tell.</summary>
    public Func<Task> Reload { get; init; } = () => Task.CompletedTask;

    /// <summary>What has been claimed since the press.</summary>
    public required Func<IReadOnlyList<RewardItem>> FindRewards { get; init; }
}
