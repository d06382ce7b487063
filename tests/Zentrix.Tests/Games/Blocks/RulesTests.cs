using Velkor.Zentrix.Games.Blocks;
using Velkor.Zentrix.Games.Blocks.RemoteConfig;
using Velkor.Zentrix.Games.Blocks.Rules;

namespace Zentrix.Tests.Games.Blocks;

public sealed class RulesTests
{
    static readonly GameConfig Config = BlocksContent.Config;

    [Fact]
    public void Field_and_score_stay_consistent_in_a_thousand_simulated_games()
    {
        var settings = ServerSettings.Read();
        Parallel.For(0, 1000, seed =>
        {
            var game = new SimulatedGame(settings, seed, mistakeRate: seed % 10 * 0.1);
            while (game.WaveNumber < 25)
            {
                if (game.IsStuck) game.ClearField();
                game.Drop();
            }

            Assert.True(game.Score > 2000);
        });
    }

    [Fact]
    public void Careful_play_scores_more_than_three_times_as_much_as_hurried_play()
    {
        var hurried = AverageScore(mistakeRate: 1, secondsPerDrop: 1);
        var careful = AverageScore(mistakeRate: 0.05, secondsPerDrop: 2);
        Assert.True(careful > 3 * hurried, $"{careful:0} to {hurried:0}");

        static double AverageScore(double mistakeRate, double secondsPerDrop)
        {
            var settings = ServerSettings.Read();
            return Enumerable.Range(0, 300).AsParallel()
                .Average(seed => new SimulatedGame(settings, seed, mistakeRate).Play(settings.GameDurationSeconds, secondsPerDrop));
        }
    }

    [Fact]
    public void The_servers_settings_fit_the_content() => ContentValidator.Validate(Config, ServerSettings.Read());

    [Theory]
    [InlineData("\"Tee\"", "\"T\"", "Tee has no weight")]
    [InlineData("\"fieldClearDuration\": 5", "\"fieldClearDuration\": 0.8", "too fast")]
    public void Settings_that_would_fail_later_are_refused(string valid, string invalid, string error)
    {
        var settings = BlocksSettings.Parse(ServerSettings.Json.Replace(valid, invalid));
        Assert.Contains(error, Assert.Throws<InvalidDataException>(() => ContentValidator.Validate(Config, settings)).Message);
    }

    // From the top row down: '#' is a block, 'D' a diamond, 'x' a blocked cell.
    [Theory]
    [InlineData("#######.", "Dot", 7, 0, 1, 580)]
    [InlineData("##D####.", "Dot", 7, 0, 1, 1070)]
    [InlineData("##x####.", "Dot", 7, 0, 0, 0)]
    [InlineData("######../######..", "Square2", 6, 0, 2, 1660)]
    [InlineData("#......./#......./#......./#......./#......./#......./#......./.#######", "Dot", 0, 0, 2, 1650)]
    public void Full_lines_are_cleared_and_scored(string rows, string figure, int x, int y, int lines, int points)
    {
        var field = Fill(rows);
        Placement.Place(field, Figure(figure), new(x, y));
        var cleared = LineClearing.Clear(field, Config);
        Assert.Equal((lines, (uint)points), (cleared.Count, cleared.Points));
        Assert.Equal(8 * lines, cleared.Blocks.Count);
    }

    [Theory]
    [InlineData("########/########/########/########/########/########/########/######..", "Line2", true, true)]
    [InlineData("########/########/########/########/########/########/########/######..", "Line3", false, false)]
    [InlineData("", "Line5", true, false)]
    [InlineData("####....", "Line4", true, true)]
    public void The_field_knows_whether_a_figure_fits_and_can_clear_lines(string rows, string figure, bool fits, bool clears)
    {
        var field = Fill(rows);
        Assert.Equal((fits, clears), (field.CanPlaceFigure(Figure(figure)), field.CanCompleteLine(Figure(figure))));
    }

    [Fact]
    public void Figure_masks_are_stored_by_column_and_rotate_counterclockwise()
    {
        var figure = new FigureConfig { FigureName = "", Id = 1, Width = 2, Height = 3, Mask = [1, 1, 1, 0, 0, 1] }.GetData();
        Assert.Equal([new(0, 0), new(0, 1), new(0, 2), new(1, 2)], figure.Cells);
        Assert.Equal([new(0, 0), new(1, 0), new(2, 0), new(0, 1)], figure.Turned(1).Cells);
    }

    [Theory]
    [InlineData(BonusType.Rocket, 3, 0, 8)]
    [InlineData(BonusType.Ufo, 3, 7, 8)]
    [InlineData(BonusType.Bomb, 3, 3, 9)]
    [InlineData(BonusType.Bomb, 0, 0, 4)]
    public void A_bonus_clears_what_it_hits(BonusType type, int x, int y, int cells)
    {
        var field = Fill(string.Join('/', Enumerable.Repeat("########", 8)));
        var (points, blocks) = BonusStrike.Hit(field, Config.FindBonus(type).GetData(), new(x, y));
        Assert.Equal((cells, (uint)cells * 20), (blocks.Count, points));
        Assert.Equal(0u, BonusStrike.Hit(field, Config.FindBonus(type).GetData(), new(x, y)).Points);
    }

    // In the drops, '+' clears something, and '-' doesn't. The expected combo, its multiplier, and whether combo mode is on follow.
    [Theory]
    [InlineData("++", 2, 2, false)]
    [InlineData("+++", 3, 3, true)]
    [InlineData("++-", 0, 0, false)]
    [InlineData("+++-+-", 4, 4, true)]
    [InlineData("+++--", 0, 0, false)]
    public void Consecutive_clears_make_a_combo(string drops, int series, float multiplier, bool isActive)
    {
        var combo = new Combo(activationSeries: 3, shutdownSeries: 2, step: 1);
        foreach (var drop in drops)
            if (drop == '+') combo.Succeed();
            else combo.Fail();
        Assert.Equal(((uint)series, multiplier, isActive), (combo.Series, combo.Multiplier, combo.IsActive));
    }

    [Fact]
    public void Each_wave_has_a_figure_that_clears_a_line_and_repeats_no_shape_or_color()
    {
        var field = Fill("#####...");
        var waves = new WaveGenerator(field, Config, ServerSettings.Read(), new Random(1));
        FigureData[] last = [];
        for (var number = 0; number < 40; number++)
        {
            var wave = waves.Next(number);
            FigureData[] figures = [.. wave.Figures.OfType<FigureData>()];
            Assert.Contains(figures, field.CanCompleteLine);
            Assert.Equal(number % 4 == 3 ? 1 : 0, wave.Bonuses.OfType<BonusData>().Count());
            Assert.Equal(number % 3 == 2 ? 1 : 0, figures.Sum(figure => figure.Cells.Count(cell => figure.BlocksData[cell.X, cell.Y]!.Id == 7)));
            FigureData[] both = [.. last, .. figures];
            Assert.Equal(both.Length, both.DistinctBy(figure => figure.Id).Count());
            Assert.Equal(both.Length, both.DistinctBy(figure => figure.MainBlockId).Count());
            last = figures;
        }
    }

    [Fact]
    public void No_bonus_appears_for_an_empty_field() =>
        Assert.All(new WaveGenerator(Fill(""), Config, ServerSettings.Read(), new Random(1)).Next(3).Bonuses, Assert.Null);

    [Fact]
    public void The_largest_number_of_waves_before_a_bonus_means_never()
    {
        var settings = BlocksSettings.Parse(ServerSettings.Json
            .Replace("\"wavesBeforeBonusSpawns\": 3", $"\"wavesBeforeBonusSpawns\": {uint.MaxValue}")
            .Replace("\"wavesBeforeDiamondSpawns\": 2", $"\"wavesBeforeDiamondSpawns\": {uint.MaxValue}"));
        var waves = new WaveGenerator(Fill("#"), Config, settings, new Random(1));
        var all = Enumerable.Range(0, 40).Select(waves.Next).ToList();
        Assert.All(all, wave => Assert.Equal(Slots.Count, wave.Figures.OfType<FigureData>().Count()));
        Assert.DoesNotContain(all, wave => wave.Figures.Any(figure => figure!.Cells.Any(cell => figure.BlocksData[cell.X, cell.Y]!.Type == BlockType.Diamond)));
    }

    [Theory]
    [InlineData("5:20 0:10", 0, 10)]
    [InlineData("5:20 0:10", 9, 10)]
    [InlineData("3:7", 3, 0)]
    [InlineData("3:7", 4, 7)]
    public void Only_the_entry_with_the_lowest_wave_sets_the_spawn_weight_of_a_figure(string rows, int wave, int weight)
    {
        var settings = new BlocksSettings
        {
            FiguresSpawnWeightData = new()
            {
                ["Dot"] = [.. rows.Split(' ').Select(row => new FigureSpawnWeightData(uint.Parse(row[..1]), uint.Parse(row[2..])))],
            },
        };
        Assert.Equal((uint)weight, new WaveGenerator(new Field(), Config, settings, new Random()).WeightOf("Dot", wave));
    }

    static FigureData Figure(string name)
    {
        var figure = Config.FigureConfigs.First(config => config.FigureName == name).GetData();
        figure.FillWith(Config.FindBlock(1));
        return figure;
    }

    static Field Fill(string rows)
    {
        var field = new Field();
        field.Init(Config.BlockConfigs);
        foreach (var (y, row) in rows.Split('/').Reverse().Index())
            foreach (var (x, cell) in row.Index())
                if (cell == 'x') field[new(x, y)].Type = BlockType.Blocked;
                else if (cell != '.') field[new(x, y)].CopyFrom(Config.FindBlock(cell == 'D' ? 7 : 1).GetData());
        return field;
    }
}
