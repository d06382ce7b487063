namespace Velkor.Zentrix.Config;

/// <summary>The ads before and after a game.</summary>
public readonly record struct AdsGroupConfig(AdPlacementConfig BeforeGame, AdPlacementConfig AfterGame);
