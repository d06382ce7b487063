using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Games.Match3.Panels;
using Velkor.Zentrix.Games.Match3.Playback;
using Velkor.Zentrix.Games.Match3.Playfield;
using Velkor.Zentrix.Games.Match3.Rules;
using Velkor.Zentrix.Games.Match3.Trials;
using Velkor.Zentrix.Games.Match3.Tutorial;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Match3;

/// <summary>
/// Runs a game of Match-3. The <see cref="Puzzle"/> resolves a move at once; it is then shown step by step, with input blocked.
/// </summary>
public sealed class Match3Game : BaseDisposable
{
    readonly Holds _inputHolds = new();
    readonly SwapInput _input;
    readonly StepPlayer _steps;
    readonly Hints _hints;
    TargetScreen? _target;
    Lessons? _lessons;
    IDisposable? _pause;
    int _paid;
    bool _isTimeUp;
    bool _isOver;

    public Match3Game(GameHost host) : this(host, Random.Shared.Next(), host.IsFirstGame ? Layout.Tutorial : null) { }

    public Match3Game(GameHost host, int seed, Layout? layout = null)
    {
        Host = host;
        Stage = AttachComponent(host.Stage.AddChild("Match3").Fill());
        Front = AttachComponent(host.Front.AddChild("Match3").Fill());
        Stage.Own(this);
        Puzzle = new(seed, layout);
        Haptics = Stage.Add(new HapticsQueue());
        Scene = new(this, new(Puzzle.Boosters, Use));
        _steps = new(this);
        _hints = Own(new Hints(this));
        _input = new(Scene.Field, () => IsFree);
        _input.Swapped += Swap;
        _input.Touched += AwaitIdea;
        host.PointsToCome = () => (uint)Unpaid;
        host.TimeIsUp = () =>
        {
            _isTimeUp = true;
            CheckEnd();
        };
        Own(host.IsPaused.Subscribe(Pause));
        Own(host.Leaving.Subscribe(Leave));
        Own(_inputHolds.IsHeld.SubscribeToChanges(isHeld =>
        {
            if (isHeld)
            {
                _input.Cancel();
                _hints.Stop();
                return;
            }

            CheckEnd();
            AwaitIdea();
        }));
        // When the window loses focus, cancel the selection: the click that activates it later must not swap blocks or use a booster.
        Own(App.Lifecycle.HasFocus.SubscribeToChanges(hasFocus =>
        {
            if (hasFocus) return;
            _input.Cancel();
            _target?.Close();
        }));
        Own(new Match3Console(this));
        App.Sounds.Play(Clips.GameMusic, loop: true, 0.6f);
        Begin();
    }

    public GameHost Host { get; }

    /// <summary>The root of the game's nodes behind the host's bar; <see cref="Front"/> is the one in front of it.</summary>
    internal Node Stage { get; }

    internal Node Front { get; }

    public Puzzle Puzzle { get; }

    public Match3Scene Scene { get; }

    public HapticsQueue Haptics { get; }

    /// <summary>A game for trying something out, which earns no points.</summary>
    internal bool IsTrial { get; init; }

    int Unpaid => IsTrial ? 0 : Puzzle.Score - _paid;

    internal bool IsHolding => _input.IsHolding;

    /// <summary>True when the player can make a move.</summary>
    public bool IsFree => !_isOver && !_inputHolds.IsHeld.Value;

    /// <summary>Counts a cleared block, and lets it fly to the goal, the score or a booster.</summary>
    internal void Count(PlacedBlock placed, Cell from)
    {
        Pay(1);
        var (color, place) = (placed.Block.Color, Scene.Field.OnScreen(from));
        if (color == Puzzle.Goal) Scene.Flights.Send(Match3Art.PictureOf(color)!, place, Scene.Goal.Target, FieldView.CellSize, Scene.Goal.Collect);
        else Scene.Flights.SendLight(Match3Art.LightOf(color), place, Scene.Boosters.TargetFor(color) ?? Scene.ScorePlace, () => Scene.Boosters.Charge(color));
    }

    /// <summary>Blocks input until the returned object is disposed.</summary>
    internal IDisposable HoldInput() => _inputHolds.Take();

    internal void Pay(int points)
    {
        // Points that were added at the end must not be added twice.
        points = Math.Min(points, Unpaid);
        if (points <= 0) return;
        _paid += points;
        Host.AddPoints((uint)points);
    }

    async void Begin()
    {
        Scene.Goal.Show(Puzzle.Goal, Puzzle.GoalLeft);
        Scene.Moves.Show(Puzzle.MovesLeft);
        using (HoldInput())
        {
            await Keep(_steps.FillAsync(Puzzle.Field));
            if (!Host.IsFirstGame) await Keep(ShowGoal());
            else _lessons = Own(new Lessons(this));
        }

        if (_lessons is null) return;
        await Keep(_lessons.RunAsync());
        _lessons = null;
        AwaitIdea();
    }

    /// <summary>Starts the hint timer if the player can move.</summary>
    void AwaitIdea()
    {
        if (IsFree && _lessons is null && _input.Picked is null) _hints.Await();
    }

    Task ShowGoal()
    {
        var card = new GoalCard(Puzzle.Goal);
        card.Node.SetParent(Front);
        return card.Closed;
    }

    void Swap(Cell a, Cell b)
    {
        if (_lessons?.Allows(a, b) != false) Play(Puzzle.Swap(a, b));
    }

    void Use(BoosterType type)
    {
        if (!IsFree || _lessons is not null) return;
        _input.Cancel();
        if (!Puzzle.Find(type).IsReady) Scene.Boosters[type].Refuse();
        else if (type == BoosterType.Mixer) Use(type, default);
        else AskTarget(type);
    }

    async void AskTarget(BoosterType type)
    {
        var screen = _target = new TargetScreen(Puzzle.Find(type), Scene.Field.Frame, Scene.Goal, Scene.Moves, Host.Bar.Clock, Host.Bar.PauseButton);
        screen.Node.SetParent(Front);
        _hints.Stop();
        _input.Picked = cell =>
        {
            screen.Close();
            Use(type, cell);
        };
        await Keep(screen.Closed);
        _input.Picked = null;
        AwaitIdea();
    }

    void Use(BoosterType type, Cell target)
    {
        Play(Puzzle.Use(type, target));
        Scene.Boosters[type].Spend();
    }

    async void Play(IReadOnlyList<Step> steps)
    {
        if (steps.Count == 0) return;
        using var hold = HoldInput();
        // An invalid swap costs no move: if it stopped the clock, time to think would be free.
        using var clock = steps[0] is SwapStep { IsKept: false } ? null : Host.HoldClock();
        Host.Start();
        Scene.Flights.Land();
        // Read before the victory bonus is added, which the finale shows.
        var points = Puzzle.Score;
        if (Puzzle.TryFinish()) Host.Decide(isSeen: false);
        try
        {
            await Keep(_steps.PlayAsync(steps));
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }

        if (!Scene.Field.Shows(Puzzle.Field)) Restore();
        Pay(points - _paid);
    }

    /// <summary>Shows the result of a move at once, after an error in its animation.</summary>
    void Restore()
    {
        App.Tweens.Kill(Scene);
        Scene.Flights.Land();
        Scene.Field.Show(Puzzle.Field);
        Scene.Goal.Show(Puzzle.Goal, Puzzle.GoalLeft);
        Scene.Moves.Show(Puzzle.MovesLeft);
        Scene.Boosters.Show();
    }

    void Pause(bool isPaused)
    {
        _pause?.Dispose();
        _pause = isPaused ? HoldInput() : null;
    }

    async void CheckEnd()
    {
        if (!IsFree || !Puzzle.TryFinish(_isTimeUp)) return;
        _isOver = true;
        _input.Cancel();
        _hints.Stop();
        _target?.Close();
        _lessons?.Dispose();
        Host.Decide();
        if (Puzzle.FinishReason == Match3FinishReason.GoalDone) await Keep(new Finale(this).PlayAsync(Puzzle.MovesLeft));
        else App.Sounds.PlayOnce(Puzzle.FinishReason == Match3FinishReason.TimerEnd ? Clips.TimeUp : Clips.GameLost);
        Scene.ShowEnd(Puzzle.FinishReason switch
        {
            Match3FinishReason.GoalDone => "Match3/FinishGame.Win",
            Match3FinishReason.TimerEnd => "Match3/FinishGame.Time",
            _ => "Match3/FinishGame.Moves",
        }, End);
    }

    void End()
    {
        PayRest();
        Host.Story.Add(("Match3/Story.Goal", $"{Puzzle.GoalAmount - Puzzle.GoalLeft}/{Puzzle.GoalAmount}"));
        if (Puzzle.Stats.TurnsEarned > 0) Host.Story.Add(("Match3/Story.Specials", $"{Puzzle.Stats.TurnsEarned}"));
        Host.End(Puzzle.FinishReason == Match3FinishReason.GoalDone ? "Match3/FinishGame.Win" : null);
    }

    /// <summary>Blocks that are still flying count, even if the player leaves now.</summary>
    void Leave(bool hasGivenUp)
    {
        Puzzle.TryFinish(_isTimeUp);
        PayRest();
        Puzzle.Stats.WriteTo(Host.Stats, Puzzle.FinishReason);
    }

    void PayRest() => Pay(Unpaid);
}
