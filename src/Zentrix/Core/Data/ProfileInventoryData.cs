using Velkor.Zentrix.Core.Config;

namespace Velkor.Zentrix.Core.Data;

/// <summary>What the player owns beside money.</summary>
public readonly record struct ProfileInventoryData
{
    /// <summary>Tournament entries left without advertisements.</summary>
    public required ObservableValue<uint> NoAds { get; init; }

    public required ObservableList<string> OpenedAvatars { get; init; }
    public required ObservableList<ModifierData> ActiveModifiers { get; init; }
}
