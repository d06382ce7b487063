using Newtonsoft.Json;

namespace Velkor.Zentrix.Games.Blocks.RemoteConfig;

/// <summary>How the server wants a game to be played.</summary>
public sealed class BlocksSettings
{
    public float GameDurationSeconds { get; init; }

    /// <summary>How many waves pass between two with a diamond.</summary>
    public uint WavesBeforeDiamondSpawns { get; init; }

    /// <summary>How many waves pass between two with a bonus.</summary>
    public uint WavesBeforeBonusSpawns { get; init; }

    /// <summary>So many clearing drops in a row turn combo mode on.</summary>
    public uint ComboModeActivationSeries { get; init; }

    /// <summary>So many drops without a clear turn it off.</summary>
    public uint ComboModeShutdownSeries { get; init; }

    public uint ComboMultiplier { get; init; }

    /// <summary>A field without room is cleared, and the game goes on.</summary>
    public bool FieldClearEnabled { get; init; }

    public float FieldClearDuration { get; init; }

    /// <summary>By name of the figure.</summary>
    public Dictionary<string, FigureSpawnWeightData[]> FiguresSpawnWeightData { get; init; } = [];

    public static BlocksSettings Parse(string json) =>
        JsonConverter.DeserializeFromJson<BlocksSettings>(json)
        ?? throw new JsonException("The game has no settings");
}
