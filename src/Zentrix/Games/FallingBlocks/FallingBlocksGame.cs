using System.Numerics;
using Velkor.Engine.Layout;
using Velkor.Engine.Sound;
using Velkor.Engine.Text;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Games.FallingBlocks.Panels;
using Velkor.Zentrix.Games.FallingBlocks.Rules;
using Velkor.Zentrix.Games.Host;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.FallingBlocks;

/// <summary>
/// Runs the simulation on its host: advances time, adds points, and ends the game when time is up or the tower reaches the top.
/// </summary>
public sealed class FallingBlocksGame : Component
{
    static readonly TextStyle Points = GameMessage.Outlined(Styles.Title with { Color = Palette.GoldLight });

    readonly GameHost _host;
    readonly FieldView _field;
    readonly PieceInput _input;
    readonly HapticsQueue _haptics = new();
    GameMessage? _points;
    int _reportedScore;
    bool _isOver;

    public FallingBlocksGame(GameHost host) : this(host, new Tower(Random.Shared.Next())) { }

    public FallingBlocksGame(GameHost host, Tower tower)
    {
        (_host, Tower) = (host, tower);
        (_field, _input) = (new(tower), new(host, tower));
        var panel = new SidePanel(tower);
        panel.HoldButton.Clicked += Hold;
        var background = new Node("Background").Fill();
        NightSky.AddTo(background);
        var width = Screen.Size.X - 2 * Spacing.Side;
        Stack(
            background, _input,
            _field.At(Anchor.TopLeft, Spacing.Side, -GameBar.Height),
            panel.Size(width - Spacing.Medium - FieldView.Width, FieldView.Height).At(Anchor.TopRight, -Spacing.Side, -GameBar.Height),
            // The clock is near the tower, where the player looks.
            new ClockBar(host.TimeLeft).Size(width, 48).At(Anchor.Top, 0, -GameBar.Height - FieldView.Height - Spacing.Large))
            .Fill().With(_haptics).Named("FallingBlocks").Add(this);
        Node.SetParent(host.GameRoot);
        tower.Landed += Land;
        tower.LevelReached += CelebrateLevel;
        host.TimeIsUp = () =>
        {
            tower.FinishDrop();
            End("FallingBlocks/End.Time", Clips.TimeUp);
        };
        App.Sounds.Play(Clips.GameMusic, loop: true, 0.6f);
    }

    public Tower Tower { get; }

    protected override void OnUpdate()
    {
        if (App.Clock.DeltaTime <= 0 || _isOver) return;
        _host.StartClock();
        _input.ReadKeys();
        Tower.Step(App.Clock.DeltaTime);
        if (Tower.IsOver) End("FallingBlocks/End.BlockOut", Clips.GameLost);
    }

    void Hold()
    {
        // The click can arrive during a pause if the button was pressed before it.
        if (_isOver || _host.IsPaused.Value) return;
        App.Sounds.PlayOnce(Tower.Hold() ? Clips.PieceHold : Clips.BlockRefused);
        _haptics.Play(HapticType.RigidImpact);
    }

    void Land(Landing landing)
    {
        App.Sounds.PlayOnce(landing.DroppedRows > 0 ? Clips.PieceSlam : Clips.BlockDrop);
        _haptics.Play(HapticType.RigidImpact);
        var points = (uint)(Tower.Score - _reportedScore);
        _host.AddPoints(points);
        _reportedScore = Tower.Score;
        var rows = landing.ClearedRows.Count;
        if (rows == 0) return;
        App.Sounds.PlayOnce(Clips.LineClear[rows - 1]);
        for (var i = 0; i < rows; i++) _haptics.Play(HapticType.LightImpact);
        // The old message would overlap the new one.
        if (_points is { IsAlive: true }) _points.Node.Destroy();
        _points = new GameMessage($"+{points:N0}", Points with { Size = 60 + 20 * rows }) { Destination = _host.Bar.Score.ScreenRect.Center };
        var position = _field.ScreenPositionOf(landing.Piece.Position + new Cell(1, 1));
        _points.Node.AnchoredPosition = new(Math.Clamp(position.X, 200, FieldView.Width - 100), Math.Min(position.Y, Screen.Size.Y - GameBar.Height - 100));
        _points.Node.SetParent(_host.Overlay);
    }

    void CelebrateLevel()
    {
        App.Sounds.PlayOnce(Clips.Success);
        _haptics.Play(HapticType.Success);
        var message = new GameMessage($"{Translate("FallingBlocks/Level")} {Tower.LevelNumber + 1}", GameMessage.Large);
        message.Node.AnchoredPosition = _field.ScreenPositionOf(new(Field.Width / 2, Field.Height * 2 / 3)) - new Vector2(FieldView.CellSize / 2, 0);
        message.Node.SetParent(_host.Overlay);
    }

    void End(string reason, Clip sound)
    {
        if (_isOver) return;
        _isOver = true;
        _input.Node.Active = false;
        _host.FinalizeScore();
        App.Sounds.PlayOnce(sound);
        GameMessage.Ending(Translate(reason), ShowSummary).Node.SetParent(_host.Overlay);
    }

    void ShowSummary()
    {
        _host.Summary.Add(("FallingBlocks/Level", $"{Tower.LevelNumber + 1}"));
        _host.Summary.Add(("FallingBlocks/Rows", $"{Tower.RowsCleared}"));
        _host.End();
    }
}
