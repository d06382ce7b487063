using Velkor.Engine.Layout;
using Velkor.Engine.Text;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Games.FallingBlocks.Panels;
using Velkor.Zentrix.Games.FallingBlocks.Playfield;
using Velkor.Zentrix.Games.FallingBlocks.Rules;
using Velkor.Zentrix.Games.Host;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.FallingBlocks;

/// <summary>Plays with a tower on its host: moves time on, hands over the points, and ends when there is no room or no time.</summary>
public sealed class FallingBlocksGame : Component
{
    static readonly TextStyle Points = GameMessage.Loud(Styles.Title with { Size = 96, Color = Palette.GoldLight });
    static readonly TextStyle Ending = GameMessage.Loud(Styles.Display);

    readonly GameHost _host;
    readonly FieldView _field;
    readonly PieceInput _input;
    readonly HapticsQueue _haptics = new();
    int _paid;
    bool _isOver;

    public FallingBlocksGame(GameHost host) : this(host, new Tower(Random.Shared.Next())) { }

    public FallingBlocksGame(GameHost host, Tower tower)
    {
        (_host, Tower) = (host, tower);
        (_field, _input) = (new(tower), new(tower));
        var panel = new SidePanel(tower);
        panel.HoldButton.Clicked += Hold;
        var background = new Node("Background").Fill();
        NightSky.AddTo(background);
        Stack(
            background, _input,
            _field.At(Anchor.TopLeft, Room.Side, -GameBar.Height),
            panel.Size(Screen.Size.X - 2 * Room.Side - Room.Medium - FieldView.Width, FieldView.Height).At(Anchor.TopRight, -Room.Side, -GameBar.Height))
            .Fill().With(_haptics).Named("FallingBlocks").Add(this);
        Node.SetParent(host.Stage);
        tower.Landed += Land;
        tower.LevelReached += () => _haptics.Play(HapticTypes.SUCCESS);
        host.TimeIsUp = () => End("FallingBlocks/End.Time");
        App.Sounds.Play(Clips.GameMusic, loop: true, 0.6f);
    }

    public Tower Tower { get; }

    protected override void OnUpdate()
    {
        if (App.Clock.DeltaTime <= 0 || _isOver) return;
        _host.Start();
        _input.ReadKeys();
        Tower.Step(App.Clock.DeltaTime);
        if (Tower.IsOver) End("FallingBlocks/End.BlockOut");
    }

    void Hold()
    {
        if (_isOver) return;
        App.Sounds.PlayOnce(Clips.PieceHold);
        Tower.Hold();
        _haptics.Play(HapticTypes.RIGID_IMPACT);
    }

    void Land(Landing landing)
    {
        App.Sounds.PlayOnce(landing.Dropped > 0 ? Clips.PieceSlam : Clips.BlockDrop);
        _haptics.Play(HapticTypes.RIGID_IMPACT);
        _host.AddPoints((uint)(Tower.Score - _paid));
        _paid = Tower.Score;
        var rows = landing.Rows.Count;
        if (rows == 0) return;
        App.Sounds.PlayOnce(Clips.LineClear[rows - 1]);
        for (var i = 0; i < rows; i++) _haptics.Play(HapticTypes.LIGHT_IMPACT);
        var message = new GameMessage($"+{FallingBlocksContent.RowPoints[rows]}", Points) { Goal = _host.Bar.Score.ScreenRect.Center };
        var place = _field.OnScreen(landing.Piece.Place + new Cell(1, 1));
        message.Node.AnchoredPosition = place with { X = Math.Clamp(place.X, 200, FieldView.Width - 100) };
        message.Node.SetParent(_host.Front);
    }

    void End(string reason)
    {
        if (_isOver) return;
        _isOver = true;
        _input.Node.Active = false;
        _host.Stop();
        App.Sounds.PlayOnce(Clips.GameLost);
        var message = new GameMessage(Translate(reason), Ending) { Seconds = 1.4f, Gone = Tell };
        message.OnBand().Node.SetParent(_host.Front);
    }

    void Tell()
    {
        _host.Story.Add(("FallingBlocks/Level", $"{Tower.LevelNumber + 1}"));
        _host.Story.Add(("FallingBlocks/Rows", $"{Tower.RowsCleared}"));
        _host.End();
    }
}
