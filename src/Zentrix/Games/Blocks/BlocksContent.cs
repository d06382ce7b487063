using Velkor.Engine.Tweens;
using Velkor.Zentrix.Games.Blocks.Rules;

namespace Velkor.Zentrix.Games.Blocks;

/// <summary>
/// The blocks, figures and bonuses of the game. All points, and therefore all scores, are multiples of ten. The server's <c>Games</c>
/// validates the scores: check it when you change these numbers.
/// </summary>
public static class BlocksContent
{
    public static readonly GameConfig Config = new()
    {
        BlockConfigs =
        [
            new() { Id = 0, Type = BlockType.Empty },
            Simple(1, "blue"),
            Simple(2, "green"),
            Simple(3, "orange"),
            Simple(4, "red"),
            Simple(5, "velvet"),
            Simple(6, "yellow"),
            new() { Id = 7, Type = BlockType.Diamond, Sprite = Picture("diamond"), PlacePoints = 10, DestroyPoints = 500 },
        ],
        FigureConfigs =
        [
            Figure(1, "Dot", "#"),
            Figure(2, "Line2", "##"),
            Figure(3, "Line3", "###"),
            Figure(4, "Line4", "####"),
            Figure(5, "Line5", "#####"),
            Figure(6, "Square2", "##", "##"),
            Figure(7, "Square3", "###", "###", "###"),
            Figure(8, "Corner3", "#.", "##"),
            Figure(9, "Corner5", "#..", "#..", "###"),
            Figure(10, "LeftL", ".#", ".#", "##"),
            Figure(11, "RightL", "#.", "#.", "##"),
            Figure(12, "Tee", ".#.", "###"),
            Figure(13, "LeftZ", "##.", ".##"),
            Figure(14, "RightZ", ".##", "##."),
        ],
        BonusConfigs =
        [
            Bonus(BonusType.Rocket, "Blocks/Bonus.Rocket", "rocket"),
            Bonus(BonusType.Ufo, "Blocks/Bonus.Ufo", "ufo"),
            Bonus(BonusType.Bomb, "Blocks/Bonus.Bomb", "bomb"),
        ],
        // Clearing must be worth far more than placing; otherwise, hurried players would beat careful ones.
        DestroyedLinePoints = 500,
        DestroyedLinesBonuses = [0, 0, 250, 500, 750, 1000, 1250],
        FigureYPositionOffset = 1.9f,
        SpawnFigureDuration = 0.3f,
        SpawnFigureEase = Ease.OutBack,
    };

    static BlockConfig Simple(int id, string picture) =>
        new() { Id = id, Type = BlockType.Simple, Sprite = Picture(picture), PlacePoints = 10, DestroyPoints = 10 };

    static BonusConfig Bonus(BonusType type, string name, string picture) =>
        new() { Type = type, BonusName = name, Sprite = Picture(picture), PreviewSprite = Picture(picture) };

    /// <summary>Takes the rows of the figure from top to bottom; # marks a filled cell.</summary>
    static FigureConfig Figure(int id, string name, params string[] rows)
    {
        var (width, height) = (rows[0].Length, rows.Length);
        var mask = new int[width * height];
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height; y++)
                mask[x * height + y] = rows[height - 1 - y][x] == '#' ? 1 : 0;
        return new() { FigureName = name, Id = id, Width = width, Height = height, Mask = mask };
    }

    static Engine.Art.Picture Picture(string name) => Pictures.Find($"Blocks/{name}");
}
