using System.Runtime.CompilerServices;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Tweens;

/// <summary>
/// A change that takes time. It plays by itself from the frame that made it, and ends when it is complete, when it is
/// killed, or without a word when its target is gone.
/// </summary>
public abstract class Tween
{
    public const int Endless = -1;

    // Sums of frames miss the end by a hair.
    const double Hair = 1e-6;

    Ease _ease = Tweens.Ease.OutQuad;
    Rounds _kind;
    int _rounds = 1;
    int _round;
    double _delay;
    double _time;
    State _state = State.Paused;
    bool _hasBegun;
    bool _isPart;
    Action? _updated;
    Action? _completed;
    Action? _killed;
    Action? _continuation;

    private protected Tween(TweenPlayer player, object target, double duration)
    {
        Player = player;
        Target = target;
        Duration = Math.Max(0, duration);
        Play();
    }

    enum State
    {
        Playing,
        Paused,
        Complete,
        Killed,
    }

    enum Rounds
    {
        Repeat,
        BackAndForth,
        Onward,
    }

    public object Target { get; }

    public bool IsPlaying => _state == State.Playing;

    public bool IsComplete => _state == State.Complete;

    internal TweenPlayer Player { get; }

    internal bool IsUnscaled { get; private set; }

    /// <summary>The player has it in its list, where it stays until the next frame after it stopped.</summary>
    internal bool IsListed { get; set; }

    /// <summary>The frame that set it going; it moves from the next one on.</summary>
    internal int FirstFrame { get; private set; }

    internal double Total =>
        _rounds == Endless && Duration > 0 ? double.PositiveInfinity : _delay + Duration * Math.Max(1, _rounds);

    /// <summary>Start delay plus one round.</summary>
    internal double FirstEnd => _delay + Duration;

    /// <summary>Rests until somebody plays it on, who has it in hand; a tween that belongs to a sequence or a set waits for that one.</summary>
    internal bool IsPaused => _state == State.Paused && !_isPart && !HasLostTarget;

    private protected bool IsOver => _state is State.Complete or State.Killed;

    private protected double Duration { get; set; }

    bool HasLostTarget => Target is Node { IsAlive: false } or Component { IsAlive: false };

    /// <summary>How many rounds lie behind, for tweens whose rounds build on each other.</summary>
    private protected int RoundsBehind => _kind == Rounds.Onward ? _round : 0;

    public Tween Ease(Ease ease)
    {
        _ease = ease;
        return this;
    }

    public Tween Delay(double seconds)
    {
        _delay = Math.Max(0, seconds);
        return this;
    }

    /// <summary>Each round starts anew.</summary>
    public Tween Repeat(int rounds = Endless) => SetRounds(Rounds.Repeat, rounds);

    /// <summary>Every other round leads back; there and back are two rounds.</summary>
    public Tween BackAndForth(int rounds = Endless) => SetRounds(Rounds.BackAndForth, rounds);

    /// <summary>Each round goes on from where the last one ended.</summary>
    public Tween Onward(int rounds = Endless) => SetRounds(Rounds.Onward, rounds);

    /// <summary>Goes on while the game is held.</summary>
    public Tween Unscaled()
    {
        IsUnscaled = true;
        return this;
    }

    public Tween OnUpdate(Action action)
    {
        _updated += action;
        return this;
    }

    public Tween OnComplete(Action action)
    {
        _completed += action;
        return this;
    }

    /// <summary>Called when the tween is killed before its end.</summary>
    public Tween OnKill(Action action)
    {
        _killed += action;
        return this;
    }

    /// <summary>Goes on from where the tween was paused.</summary>
    public void Play()
    {
        if (_state != State.Paused) return;
        _state = State.Playing;
        FirstFrame = Player.Frame;
        Player.Add(this);
    }

    public void Pause()
    {
        if (IsPlaying) _state = State.Paused;
    }

    /// <summary>From now on a sequence or a set says when it plays.</summary>
    internal void BecomePart()
    {
        _isPart = true;
        Pause();
    }

    /// <summary>Puts everything back to where it was at the start, and rests there.</summary>
    public void Rewind()
    {
        _state = State.Paused;
        GoBack();
    }

    public void Restart()
    {
        Rewind();
        Play();
    }

    /// <summary>Stops where it is; nothing is completed.</summary>
    public void Kill()
    {
        if (IsOver) return;
        _state = State.Killed;
        _killed?.Invoke();
    }

    /// <summary>Jumps to the end and calls what waits for it; an endless tween ends its round, or comes back home.</summary>
    public void Complete()
    {
        var rounds = _rounds;
        if (rounds == Endless) _rounds = _kind == Rounds.BackAndForth ? _round + 2 - _round % 2 : _round + 1;
        MoveTo(Total);
        _rounds = rounds;
    }

    /// <summary>Awaiting a tween goes on when it is complete, and never if it is killed.</summary>
    public Awaiter GetAwaiter() => new(this);

    /// <summary>Whether it was made for this target; a node stands for its components too.</summary>
    internal bool IsOf(object target) =>
        Target == target || (target is Node node && Target is Component { IsAlive: true } component && component.Node == node);

    internal void Advance(double seconds) => MoveTo(_time + seconds);

    /// <summary>Shows the state at a time since the start, and calls what lies on the way there.</summary>
    internal void MoveTo(double time)
    {
        if (HasLostTarget) _state = State.Killed;
        if (_state == State.Killed) return;
        time = Math.Clamp(time, 0, Total);
        if (Total - time < Hair) time = Total;
        if (_hasBegun && time == _time && (IsComplete || time < Total)) return;
        if (IsComplete) _state = State.Paused;
        _time = time;
        if (time < _delay && !_hasBegun) return;
        if (!_hasBegun) Begin();
        _hasBegun = true;

        ShowAt(Math.Max(0, time - _delay));
        _updated?.Invoke();
        if (_time < Total || IsOver) return;
        _state = State.Complete;
        var continuation = _continuation;
        _continuation = null;
        _completed?.Invoke();
        continuation?.Invoke();
    }

    /// <summary>Back to the start without calling anything.</summary>
    internal void GoBack()
    {
        if (_state == State.Killed) return;
        if (IsComplete) _state = State.Paused;
        _time = 0;
        _round = 0;
        Reset();
    }

    /// <summary>Reads what is there before the first change.</summary>
    private protected virtual void Begin() { }

    private protected abstract void Show(float progress);

    private protected abstract void Reset();

    void ShowAt(double time)
    {
        var last = _rounds == Endless ? int.MaxValue : Math.Max(1, _rounds) - 1;
        var round = Duration > 0 ? (int)Math.Min(time / Duration, last) : last;

        // Every round comes to its end, but a long stall doesn't play them all.
        _round = Math.Max(_round, round - 2);
        while (_round < round)
        {
            Show(Progress(1));
            _round++;
            if (_kind == Rounds.Repeat) Reset();
        }

        _round = round;
        Show(Progress(Duration > 0 ? Math.Min(1, (time - round * Duration) / Duration) : 1));
    }

    float Progress(double time)
    {
        var isWayBack = _kind == Rounds.BackAndForth && _round % 2 == 1;
        return _ease.At((float)(isWayBack ? 1 - time : time));
    }

    Tween SetRounds(Rounds kind, int rounds)
    {
        _kind = kind;
        _rounds = rounds;
        return this;
    }

    public readonly struct Awaiter(Tween tween) : INotifyCompletion
    {
        public bool IsCompleted => tween.IsComplete;

        public void OnCompleted(Action continuation) => tween._continuation += continuation;

        public void GetResult() { }
    }
}
