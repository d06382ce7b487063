using Velkor.Engine.Logging;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Games.Match3.Panels;
using Velkor.Zentrix.Games.Match3.Playback;
using Velkor.Zentrix.Games.Match3.Playfield;
using Velkor.Zentrix.Games.Match3.Rules;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Match3;

/// <summary>
/// One game and its referee. The puzzle knows the end of a move at once; here it is shown step by step, and meanwhile
/// nothing can be touched.
/// </summary>
public sealed class Match3Game : BaseDisposable
{
    readonly Holds _inputHolds = new();
    readonly SwapInput _input;
    readonly StepPlayer _steps;
    IDisposable? _pause;
    int _paid;
    bool _isTimeUp;
    bool _isOver;

    public Match3Game(GameHost host) : this(host, Random.Shared.Next()) { }

    public Match3Game(GameHost host, int seed, Layout? layout = null)
    {
        Host = host;
        host.Stage.Own(this);
        Puzzle = new(seed, layout);
        Haptics = host.Stage.Add(new HapticsQueue());
        Scene = new(host);
        _steps = new(this);
        _input = new(Scene.Field, () => IsFree);
        _input.Swapped += Swap;
        host.TimeIsUp = () =>
        {
            _isTimeUp = true;
            CheckEnd();
        };
        AddUnsafe(host.IsPaused.Subscribe(Pause));
        AddUnsafe(host.Leaving.Subscribe(Leave));
        AddUnsafe(_inputHolds.IsHeld.SubscribeToChanges(isHeld =>
        {
            if (isHeld) _input.Cancel();
            else CheckEnd();
        }));
        App.Sounds.Play(Clips.GameMusic, loop: true, 0.6f);
        Begin();
    }

    public GameHost Host { get; }

    public Puzzle Puzzle { get; }

    public Match3Scene Scene { get; }

    public HapticsQueue Haptics { get; }

    /// <summary>The player may do something.</summary>
    public bool IsFree => !_isOver && !_inputHolds.IsHeld.Value;

    /// <summary>A block has gone: it counts where the player sees it arrive.</summary>
    internal void Count(PlacedBlock placed)
    {
        Pay(1);
        if (placed.Block.Color != Puzzle.Goal) return;
        Scene.Flights.Send(Match3Art.PictureOf(placed.Block.Color)!, Scene.Field.OnScreen(placed.Cell), Scene.Goal.Target, FieldView.CellSize, Scene.Goal.Collect);
    }

    async void Begin()
    {
        using var hold = _inputHolds.Take();
        Scene.Goal.Show(Puzzle.Goal, Puzzle.GoalLeft);
        Scene.Moves.Show(Puzzle.MovesLeft);
        await Keep(_steps.FillAsync(Puzzle.Field));
        var card = new GoalCard(Puzzle.Goal);
        card.Node.SetParent(Host.Front);
        await Keep(card.Closed);
    }

    void Swap(Cell a, Cell b) => Play(Puzzle.Swap(a, b));

    async void Play(IReadOnlyList<Step> steps)
    {
        if (steps.Count == 0) return;
        using var hold = _inputHolds.Take();
        using var clock = Host.HoldClock();
        Host.Start();
        try
        {
            await Keep(_steps.PlayAsync(steps));
        }
        catch (Exception error)
        {
            Log.Exception(error);
            Scene.Field.Show(Puzzle.Field);
        }
    }

    void Pause(bool isPaused)
    {
        _pause?.Dispose();
        _pause = isPaused ? _inputHolds.Take() : null;
    }

    void CheckEnd()
    {
        if (!IsFree || !Puzzle.TryFinish(_isTimeUp)) return;
        _isOver = true;
        Host.Stop();
        Scene.ShowEnd(Puzzle.FinishReason switch
        {
            Match3FinishReason.GoalDone => "Match3/FinishGame.Win",
            Match3FinishReason.TimerEnd => "Match3/FinishGame.Time",
            _ => "Match3/FinishGame.Moves",
        }, End);
    }

    void End()
    {
        Pay(Puzzle.Score - _paid);
        Host.End();
    }

    void Pay(int points)
    {
        _paid += points;
        if (points > 0) Host.AddPoints((uint)points);
    }

    /// <summary>Whoever leaves while blocks still fly has earned them, too.</summary>
    void Leave(bool hasGivenUp)
    {
        Puzzle.TryFinish(_isTimeUp);
        Pay(Puzzle.Score - _paid);
        Puzzle.Stats.WriteTo(Host.Stats, Puzzle.FinishReason);
    }
}
