namespace Velkor.Zentrix.Games.Blocks.RemoteConfig;

/// <summary>The spawn weight of a figure after a wave; for wave 0, from the first wave on.</summary>
public sealed record FigureSpawnWeightData(uint WaveNumber, uint Weight);
