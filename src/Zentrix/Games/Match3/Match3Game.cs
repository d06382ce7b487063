using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Games.Match3.DevTools;
using Velkor.Zentrix.Games.Match3.Panels;
using Velkor.Zentrix.Games.Match3.Playback;
using Velkor.Zentrix.Games.Match3.Playfield;
using Velkor.Zentrix.Games.Match3.Rules;
using Velkor.Zentrix.Games.Match3.Tutorial;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Match3;

/// <summary>
/// Runs a game of Match-3. The <see cref="Puzzle"/> resolves a move at once; it is then shown step by step, with input blocked.
/// </summary>
public sealed class Match3Game : BaseDisposable
{
    readonly ReferenceCount _inputHolds = new();
    readonly SwapInput _input;
    readonly StepPlayer _stepPlayer;
    readonly Hints _hints;
    TargetScreen? _targetScreen;
    Match3Tutorial? _tutorial;
    IDisposable? _pauseHold;
    int _reportedScore;
    bool _isTimeUp;
    bool _isOver;

    public Match3Game(GameHost host) : this(host, Random.Shared.Next(), host.IsFirstGame ? Layout.Tutorial : null) { }

    public Match3Game(GameHost host, int seed, Layout? layout = null)
    {
        Host = host;
        GameRoot = AttachComponent(host.GameRoot.AddChild("Match3").Fill());
        Overlay = AttachComponent(host.Overlay.AddChild("Match3").Fill());
        GameRoot.Own(this);
        Puzzle = new(seed, layout);
        Haptics = GameRoot.Add(new HapticsQueue());
        Scene = new(this, new(Puzzle.Boosters, Use));
        _stepPlayer = new(this);
        _hints = Own(new Hints(this));
        _input = new(Scene.Field, () => AcceptsInput);
        _input.Swapped += Swap;
        _input.Touched += RestartHints;
        host.GetPendingPoints = () => (uint)UnreportedPoints;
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
            RestartHints();
        }));
        // When the window loses focus, cancel the selection: the click that activates it later must not swap tiles or use a booster.
        Own(App.Lifecycle.HasFocus.SubscribeToChanges(hasFocus =>
        {
            if (hasFocus) return;
            _input.Cancel();
            _targetScreen?.Close();
        }));
        Own(new Match3Console(this));
        App.Sounds.Play(Clips.GameMusic, loop: true, 0.6f);
        Begin();
    }

    public GameHost Host { get; }

    /// <summary>The root of the game's nodes behind the host's bar; <see cref="Overlay"/> is the one in front of it.</summary>
    internal Node GameRoot { get; }

    internal Node Overlay { get; }

    public Puzzle Puzzle { get; }

    public Match3Scene Scene { get; }

    public HapticsQueue Haptics { get; }

    /// <summary>True for a developer's game, which earns no points.</summary>
    internal bool IsDebugGame { get; init; }

    int UnreportedPoints => IsDebugGame ? 0 : Puzzle.Score - _reportedScore;

    /// <inheritdoc cref="SwapInput.IsTouched"/>
    internal bool IsTouched => _input.IsTouched;

    /// <summary>True when the player can make a move.</summary>
    public bool AcceptsInput => !_isOver && !_inputHolds.IsHeld.Value;

    /// <summary>Adds the point for a cleared tile, and lets the tile fly to the goal, or a light to the score or a booster.</summary>
    internal void ScoreTile(PlacedTile placed, Cell from)
    {
        ReportPoints(1);
        var (color, position) = (placed.Tile.Color, Scene.Field.ScreenPositionOf(from));
        if (color == Puzzle.Goal) Scene.Flights.Send(Match3Art.PictureOf(color)!, position, Scene.Goal.Target, FieldView.CellSize, Scene.Goal.Collect);
        else Scene.Flights.SendLight(Match3Art.LightOf(color), position, Scene.Boosters.TargetFor(color) ?? Scene.ScorePosition, () => Scene.Boosters.Charge(color));
    }

    /// <summary>Blocks input until the returned object is disposed.</summary>
    internal IDisposable HoldInput() => _inputHolds.Acquire();

    internal void ReportPoints(int points)
    {
        // Points that were already added at the end of the game must not be added twice.
        points = Math.Min(points, UnreportedPoints);
        if (points <= 0) return;
        _reportedScore += points;
        Host.AddPoints((uint)points);
    }

    async void Begin()
    {
        Scene.Goal.Show(Puzzle.Goal, Puzzle.GoalLeft);
        Scene.Moves.Show(Puzzle.MovesLeft);
        using (HoldInput())
        {
            await WhileAlive(_stepPlayer.FillAsync(Puzzle.Field));
            if (!Host.IsFirstGame) await WhileAlive(ShowGoalAsync());
            else _tutorial = Own(new Match3Tutorial(this));
        }

        if (_tutorial is null) return;
        await WhileAlive(_tutorial.RunAsync());
        _tutorial = null;
        RestartHints();
    }

    /// <summary>Starts the hint timer if the player can move.</summary>
    void RestartHints()
    {
        if (AcceptsInput && _tutorial is null && _input.Picked is null) _hints.Restart();
    }

    Task ShowGoalAsync()
    {
        var card = new GoalCard(Puzzle.Goal);
        card.Node.SetParent(Overlay);
        return card.Closed;
    }

    void Swap(Cell a, Cell b)
    {
        if (_tutorial?.Allows(a, b) != false) Play(Puzzle.Swap(a, b));
    }

    void Use(BoosterType type)
    {
        if (!AcceptsInput || _tutorial is not null) return;
        _input.Cancel();
        if (!Puzzle.Find(type).IsReady) Scene.Boosters[type].Refuse();
        else if (type == BoosterType.Mixer) Use(type, default);
        else AskTarget(type);
    }

    async void AskTarget(BoosterType type)
    {
        var screen = _targetScreen = new TargetScreen(Puzzle.Find(type), Scene.Field.Frame, Scene.Goal, Scene.Moves, Host.Bar.Clock, Host.Bar.PauseButton);
        screen.Node.SetParent(Overlay);
        _hints.Stop();
        _input.Picked = cell =>
        {
            screen.Close();
            Use(type, cell);
        };
        await WhileAlive(screen.Closed);
        _input.Picked = null;
        RestartHints();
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
        using var clock = steps[0] is SwapStep { HasMatch: false } ? null : Host.HoldClock();
        Host.StartClock();
        Scene.Flights.Land();
        // Read before the victory bonus is added, since the finale adds that to the shown score.
        var points = Puzzle.Score;
        if (Puzzle.TryFinish()) Host.FinalizeScore(isAnimating: true);
        try
        {
            await WhileAlive(_stepPlayer.PlayAsync(steps));
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }

        if (!Scene.Field.Shows(Puzzle.Field)) Restore();
        ReportPoints(points - _reportedScore);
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
        _pauseHold?.Dispose();
        _pauseHold = isPaused ? HoldInput() : null;
    }

    async void CheckEnd()
    {
        if (!AcceptsInput || !Puzzle.TryFinish(_isTimeUp)) return;
        _isOver = true;
        _input.Cancel();
        _hints.Stop();
        _targetScreen?.Close();
        _tutorial?.Dispose();
        Host.FinalizeScore();
        if (Puzzle.FinishReason == Match3FinishReason.GoalDone) await WhileAlive(new Finale(this).PlayAsync(Puzzle.MovesLeft));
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
        ReportRemainingPoints();
        Host.Summary.Add(("Match3/Story.Goal", $"{Puzzle.GoalAmount - Puzzle.GoalLeft}/{Puzzle.GoalAmount}"));
        if (Puzzle.Stats.SpecialsCreated > 0) Host.Summary.Add(("Match3/Story.Specials", $"{Puzzle.Stats.SpecialsCreated}"));
        Host.End(Puzzle.FinishReason == Match3FinishReason.GoalDone ? "Match3/FinishGame.Win" : null);
    }

    /// <summary>Tiles that are still flying count, even if the player leaves now.</summary>
    void Leave(bool hasGivenUp)
    {
        Puzzle.TryFinish(_isTimeUp);
        ReportRemainingPoints();
        Puzzle.Stats.WriteTo(Host.Stats, Puzzle.FinishReason);
    }

    void ReportRemainingPoints() => ReportPoints(UnreportedPoints);
}
