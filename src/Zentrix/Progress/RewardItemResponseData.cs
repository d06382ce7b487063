namespace Velkor.Zentrix.Progress;

/// <summary>A reward as the server tells it, in many of its answers.</summary>
public sealed record RewardItemResponseData(string? type, double amount, string? icon_id, string? item_id);
