namespace Velkor.Zentrix.Sessions;

/// <summary>What the player owns besides money.</summary>
public readonly record struct PlayerInventory : IDisposable
{
    public PlayerInventory() { }

    /// <summary>Remaining tournament entries without ads.</summary>
    public ObservableValue<uint> AdFreeEntries { get; init; } = new();

    public ObservableList<string> UnlockedAvatars { get; init; } = new();

    public void Dispose() => OwnMembers.Dispose(this);
}
