using Newtonsoft.Json.Linq;
using Velkor.Engine;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Blocks;
using Velkor.Zentrix.Games.Blocks.Rules;

namespace Zentrix.Tests.Games.Blocks;

/// <summary>Runs Blocks in a <see cref="GameHost"/>. Tests begin after the first countdown.</summary>
sealed class BlocksFixture : IDisposable
{
    readonly TestSession _test = new();
    BlocksGame _game = null!;

    public BlocksFixture(bool tutorial = false)
    {
        var type = new GameType("Blocks", Open) { Rules = GameType.Blocks.Rules };
        Result = GameHost.PlayAsync(_test.Session, new(type)
        {
            IsFirstGame = tutorial,
            TutorialCompleted = () => IsTutorialCompleted = true,
            Ended = score => FinalScore = score,
            Settings = new JRaw(ServerSettings.Json),
        });
        while (App.Clock.IsPaused) Game.Frame();
        Player = new BlocksBot(Game, Scene);
    }

    public Headless Game => _test.Game;

    public GameHost Host => _game.Host;

    public Task<GameResultData> Result { get; }

    public bool IsTutorialCompleted { get; private set; }

    /// <summary>Set as soon as the score is final.</summary>
    public uint? FinalScore { get; private set; }

    public BlocksScene Scene => _game.Scene;

    public BlocksBot Player { get; }

    public void EndTime() => Host.TimeIsUp!();

    /// <summary>Lays out blocks, from the top row down: '#' is one, '.' an empty cell.</summary>
    public void Fill(string rows)
    {
        foreach (var (y, row) in rows.Split('/').Reverse().Index())
            foreach (var (x, cell) in row.Index())
                if (cell == '#') _game.Field[new(x, y)].CopyFrom(_game.Config.FindBlock(1).GetData());
        Scene.FieldView.Refresh();
    }

    /// <summary>Puts these figures into the first slots, instead of what they hold.</summary>
    public void Give(params string[] figures)
    {
        foreach (var (slot, name) in figures.Index())
        {
            var figure = _game.Config.FigureConfigs.First(config => config.FigureName == name).GetData();
            figure.FillWith(_game.Config.FindBlock(2));
            _game.Put(figure, slot);
        }

        Player.Run(1);
    }

    public void Give(BonusType bonus, int slot = 0)
    {
        _game.Put(_game.Config.FindBonus(bonus).GetData(), slot);
        Player.Run(1);
    }

    public void Dispose() => _test.Dispose();

    void Open(GameHost host) => _game = new BlocksGame(host);
}
