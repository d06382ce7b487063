namespace Velkor.Zentrix.Games.Blocks.RemoteConfig;

/// <summary>How often a figure comes from a wave on.</summary>
public sealed record FigureSpawnWeightData(uint WaveNumber, uint Weight);
