namespace Velkor.Zentrix.Ads;

/// <summary>Which advertisement of how many comes next, counted from 1, and whether the player may leave meanwhile.</summary>
public readonly record struct MultipleAdsShowScreenData(uint watchNumber, uint totalCount, bool closeButtonEnabled);
