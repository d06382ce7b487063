using Newtonsoft.Json;

namespace Velkor.Zentrix.Games.Blocks.RemoteConfig;

/// <summary>The game's settings from the server.</summary>
public sealed class BlocksSettings
{
    public float GameDurationSeconds { get; init; }

    /// <summary>The number of waves between two waves with a diamond.</summary>
    public uint WavesBeforeDiamondSpawns { get; init; }

    /// <summary>The number of waves between two waves with a bonus.</summary>
    public uint WavesBeforeBonusSpawns { get; init; }

    /// <summary>The number of clearing drops in a row that starts combo mode.</summary>
    public uint ComboModeActivationSeries { get; init; }

    /// <summary>The number of drops in a row without a clear that ends combo mode.</summary>
    public uint ComboModeShutdownSeries { get; init; }

    /// <summary>How much each clearing drop in a row adds to the multiplier.</summary>
    public uint ComboMultiplier { get; init; }

    /// <summary>When nothing fits, clears the field and continues, instead of ending the game.</summary>
    public bool FieldClearEnabled { get; init; }

    public float FieldClearDuration { get; init; }

    /// <summary>The weights of each figure, by its name.</summary>
    public Dictionary<string, FigureSpawnWeightData[]> FiguresSpawnWeightData { get; init; } = [];

    public static BlocksSettings Parse(string json) =>
        JsonConverter.DeserializeFromJson<BlocksSettings>(json)
        ?? throw new JsonException("The game has no settings");
}
