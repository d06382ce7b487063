/*
 * Connects the simulation of the sliding tiles with input, sound and the host. Each update
 * advances the board by the clock's time and then reads the keys, while swipes arrive through an
 * event; both end in the same push. Merges come back as an event that passes on points and praises
 * records. When the board is over, the score is finalized and a message shown, whose callback
 * fills the summary and ends the game.
 */
using System.Numerics;
using Velkor.Engine.Input;
using Velkor.Engine.Layout;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Games.Host;
using Velkor.Zentrix.Games.SlidingTiles.Playfield;
using Velkor.Zentrix.Games.SlidingTiles.Rules;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.SlidingTiles;

/// <summary>Runs the simulation on its host: swipes and arrow keys push the tiles until no move is left.</summary>
public sealed class SlidingTilesGame : Component
{
    const float MinSwipeDistance = 60;
    const int PraiseCount = 3;

    /// <summary>After more moves than this, the player no longer gets the hint.</summary>
    const int MovesWithHint = 2;

    static readonly (Key Key, Cell Direction)[] Keys = [(Key.Left, Cell.Left), (Key.Right, Cell.Right), (Key.Up, Cell.Up), (Key.Down, Cell.Down)];

    readonly GameHost _host;
    readonly SwipeHint _hint = new();
    GameMessage? _praise;
    /// <summary>
    /// Starts at random, then takes the praises in turn.
    /// </summary>
    int _praiseIndex = Random.Shared.Next(PraiseCount);
    /// <summary>
    /// The part of the board's score that the host already knows.
    /// </summary>
    int _reportedScore;

    public SlidingTilesGame(GameHost host) : this(host, new Board(Random.Shared.Next())) { }

    public SlidingTilesGame(GameHost host, Board board)
    {
        (_host, Board) = (host, board);
        var background = new Node("Background").Fill();
        NightSky.AddTo(background);
        var touch = new GameTouch(host);
        touch.Released += e => Swipe(e.Travel);
        Stack(
            background, touch,
            new BoostPanel(board.Boost).Size(BoardView.Size, 136).At(Anchor.Top, 0, -GameBar.Height),
            // Leaves room for praise above the tiles.
            new BoardView(board).At(Anchor.Bottom, 0, SwipeHint.Height),
            _hint.At(Anchor.Bottom))
            .Fill().Named("SlidingTiles").Add(this);
        Node.SetParent(host.GameRoot);
        // Subscribed after the board view, so the view has handled a merge before this does.
        board.Merged += React;
        _hint.ShowAfterDelay();
        App.Sounds.Play(Clips.GameMusic, loop: true, 0.6f);
    }

    public Board Board { get; }

    protected override void OnUpdate()
    {
        // Nothing moves and no key counts while the clock stands still. Once the board is over,
        // this also keeps the end from being shown again.
        if (App.Clock.DeltaTime <= 0 || Board.IsOver) return;
        _host.StartClock();
        // Comes before the keys, so that a move ending in this frame can be followed by the next
        // one without a lost frame.
        Board.Step(App.Clock.DeltaTime);
        foreach (var (key, direction) in Keys)
        {
            // Holding a key repeats the move as long as it changes something.
            if (!App.Keyboard.WasPressed(key) && !(App.Keyboard.IsHeld(key) && Board.HasChanged)) continue;
            Push(direction);
            break;
        }

        // A board becomes over when a move ends with a new tile, which happens in the step above
        // and not in a push.
        if (Board.IsOver) ShowEnd();
    }

    void Swipe(Vector2 travel)
    {
        // Short travel counts as a tap. Beyond that the longer axis decides: (80, -50) pushes
        // right, (50, -90) down. A tie counts as vertical.
        if (Math.Max(Math.Abs(travel.X), Math.Abs(travel.Y)) <= MinSwipeDistance) return;
        if (Math.Abs(travel.X) > Math.Abs(travel.Y)) Push(travel.X > 0 ? Cell.Right : Cell.Left);
        else Push(travel.Y > 0 ? Cell.Up : Cell.Down);
    }

    void Push(Cell direction)
    {
        // Refused while another move runs, so input during a slide is dropped and not queued.
        if (!Board.Push(direction)) return;
        _hint.Hide();
        // Moves counts finished moves, so a first push that slides tiles still sees 0 here. The
        // hint's delay starts anew with each of these early pushes.
        if (Board.Moves <= MovesWithHint) _hint.ShowAfterDelay();
        App.Sounds.PlayOnce(Clips.TilesSlide);
        Haptics.Play(HapticType.RigidImpact);
    }

    void React(Merge merge)
    {
        // The board has added the merge, boost included, to its score before it raises the event.
        // The difference is therefore what this merge earned.
        _host.AddPoints((uint)(Board.Score - _reportedScore));
        _reportedScore = Board.Score;
        // The smallest merge makes 4, which gives step 0; 8 gives 1, 16 gives 2.
        App.Sounds.PlayOnce(Clips.TilesMerge, speed: Scale.SpeedOf(int.Log2(merge.Number) - 2));
        if (!merge.IsRecord) return;
        App.Sounds.PlayOnce(Clips.TilesRecord);
        Haptics.Play(HapticType.Success);
        // Records can follow each other quickly, and two messages would overlap in the same place.
        if (_praise is { IsAlive: true }) _praise.Node.Destroy();
        _praise = new GameMessage(Translate($"SlidingTiles/Record.{_praiseIndex++ % PraiseCount}"), GameMessage.Large);
        _praise.Node.AnchoredPosition = Screen.Size * new Vector2(1 / 2f, 2 / 3f);
        _praise.Node.SetParent(_host.Overlay);
    }

    void ShowEnd()
    {
        _host.FinalizeScore();
        App.Sounds.PlayOnce(Clips.GameLost);
        GameMessage.Ending(Translate("SlidingTiles/End"), End).Node.SetParent(_host.Overlay);
    }

    void End()
    {
        // The summary must be filled before the host ends the game.
        _host.Summary.Add(("SlidingTiles/Story.Greatest", $"{Board.HighestNumber}"));
        _host.Summary.Add(("SlidingTiles/Story.Moves", $"{Board.Moves}"));
        _host.End();
    }
}
