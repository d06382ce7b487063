namespace Velkor.Zentrix.Progress;

/// <summary>A reward as the server tells it, in many of its answers.</summary>
public sealed record RewardItemResponseData(string? Type, double Amount, string? IconId, string? ItemId);
