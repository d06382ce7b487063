/*
 * Checks the rules that the game's code relies on without testing them again. Faults yields a text
 * for each broken rule, and Validate joins them into one exception, so that several mistakes show
 * up together.
 */
using Velkor.Zentrix.Games.Blocks.RemoteConfig;

namespace Velkor.Zentrix.Games.Blocks.Rules;

/// <summary>Validates content and settings before a game starts, so that it can't fail halfway.</summary>
public static class ContentValidator
{
    /// <summary>The messages need this long to fade in and out.</summary>
    const float MinFieldClearSeconds = 0.8f;

    public static void Validate(GameConfig config, BlocksSettings settings)
    {
        var faults = Faults(config, settings).ToList();
        if (faults.Count > 0) throw new InvalidDataException($"Blocks can't be played: {string.Join("; ", faults)}");
    }

    static IEnumerable<string> Faults(GameConfig config, BlocksSettings settings)
    {
        var (blocks, figures) = (config.BlockConfigs, config.FigureConfigs);
        // Where two lines cross, LineClearing counts the cell again after emptying it, so an empty
        // block must be worth nothing.
        if (!blocks.Any(block => block is { Id: 0, Type: BlockType.Empty, PlacePoints: 0, DestroyPoints: 0 }))
            yield return "block 0 isn't empty and worth nothing";
        for (var id = 1; id <= 6; id++)
            if (!blocks.Any(block => block.Id == id && block.Type == BlockType.Simple)) yield return $"block {id} isn't simple";
        if (!blocks.Any(block => block.Type == BlockType.Diamond)) yield return "there is no diamond";

        // With 3 slots, two waves need 6 figures.
        if (figures.Count < 2 * Slots.Count) yield return "there are too few figures for two waves in a row";
        if (!figures.Any(figure => figure is { Id: 6, Width: 2, Height: 2, Mask: [1, 1, 1, 1] })) yield return "figure 6 isn't the square";
        if (config.BonusConfigs.Count == 0) yield return "there is no bonus";

        // A figure touches at most as many rows as it is high and as many columns as it is wide. A
        // 3 by 3 figure can thus clear 6 lines, and as the list is indexed by that number, it
        // needs 7 entries.
        var mostLines = figures.Max(figure => figure.Width + figure.Height);
        if (config.DestroyedLinesBonuses.Count <= mostLines) yield return $"{mostLines} lines at once have no bonus points";

        // A missing name, null and an empty list all count as no weight.
        foreach (var figure in figures)
            if (settings.FiguresSpawnWeightData.GetValueOrDefault(figure.FigureName) is not { Length: > 0 })
                yield return $"{figure.FigureName} has no weight";
        if (!settings.FiguresSpawnWeightData.Values.Any(rows => rows.Any(row => row.WaveNumber == 0)))
            yield return "no figure comes in the first wave";
        // Zero is allowed, but 0.8 itself is still too short.
        if (settings.FieldClearDuration is not 0 and <= MinFieldClearSeconds) yield return "the field is cleared too fast for its messages";
    }
}
