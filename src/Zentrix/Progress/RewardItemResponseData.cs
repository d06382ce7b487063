namespace Velkor.Zentrix.Progress;

/// <summary>A reward in the format that many responses share.</summary>
public sealed record RewardItemResponseData(string? Type, double Amount, string? IconId, string? ItemId);
