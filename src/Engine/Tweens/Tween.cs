using System.Runtime.CompilerServices;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Tweens;

/// <summary>
/// An animation over time. It starts by itself in the frame in which it is created, and ends when it is complete or killed. If its target
/// is destroyed, it ends without any callbacks.
/// </summary>
public abstract class Tween
{
    public const int Endless = -1;

    // Tolerance for rounding errors in summed frame times.
    const double Tolerance = 1e-6;

    readonly TweenPlayer _player;
    Ease _ease = Tweens.Ease.OutQuad;
    bool _isBackAndForth;
    int _rounds = 1;
    int _round;
    double _delay;
    double _time;
    State _state;
    bool _hasBegun;
    Action? _completed;
    Action? _continuation;

    private protected Tween(TweenPlayer player, object target, double duration)
    {
        _player = player;
        Target = target;
        Duration = Math.Max(0, duration);
        FirstFrame = player.Frame;
        player.Add(this);
    }

    enum State
    {
        Playing,
        InSequence,
        Complete,
        Killed,
    }

    public object Target { get; }

    public bool IsPlaying => _state == State.Playing;

    public bool IsComplete => _state == State.Complete;

    internal bool IsUnscaled { get; private set; }

    /// <summary>The frame in which the tween was created; it moves from the next frame on.</summary>
    internal int FirstFrame { get; }

    internal double Total =>
        _rounds == Endless && Duration > 0 ? double.PositiveInfinity : _delay + Duration * Math.Max(1, _rounds);

    private protected bool IsOver => _state is State.Complete or State.Killed;

    private protected double Duration { get; set; }

    /// <summary>Decoration moves only in some frames, and pauses without input; see <see cref="Timing.Clock.IsDecorationFrame"/>.</summary>
    bool IsDecoration => _isBackAndForth && _rounds == Endless;

    bool HasLostTarget => Target is Node { IsAlive: false } or Component { IsAlive: false };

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

    /// <summary>Plays the tween several times, each time from its start value.</summary>
    public Tween Repeat(int rounds = Endless) => SetRounds(rounds, isBackAndForth: false);

    /// <summary>Plays the tween alternately forward and backward (yoyo); there and back are two rounds.</summary>
    public Tween BackAndForth(int rounds = Endless) => SetRounds(rounds, isBackAndForth: true);

    /// <summary>Continues while the game is paused.</summary>
    public Tween Unscaled()
    {
        IsUnscaled = true;
        return this;
    }

    public Tween OnComplete(Action action)
    {
        _completed += action;
        return this;
    }

    /// <summary>Stops at the current value, without any callbacks.</summary>
    public void Kill()
    {
        if (!IsOver) _state = State.Killed;
    }

    /// <summary>
    /// Jumps to the end and runs the callbacks. An endless tween finishes its round, or returns to its start if it plays back and forth.
    /// </summary>
    public void Complete()
    {
        var rounds = _rounds;
        if (rounds == Endless) _rounds = _isBackAndForth ? _round + 2 - _round % 2 : _round + 1;
        Seek(Total);
        _rounds = rounds;
    }

    /// <summary>Code that awaits the tween continues when it completes, and never if it is killed.</summary>
    public Awaiter GetAwaiter() => new(this);

    /// <summary>Hands the control of the tween over to a sequence.</summary>
    internal void JoinSequence()
    {
        if (IsPlaying) _state = State.InSequence;
    }

    /// <summary>True if this is the tween's target. A node also matches its components.</summary>
    internal bool IsOf(object target) =>
        Target == target || (target is Node node && Target is Component { IsAlive: true } component && component.Node == node);

    internal void Advance(double seconds)
    {
        if (_hasBegun && IsDecoration && _player.IsDecorationPaused) return;
        Seek(_time + seconds);
    }

    /// <summary>Seeks to a time since the start, and runs the callbacks on the way there.</summary>
    internal void Seek(double time)
    {
        if (HasLostTarget) _state = State.Killed;
        if (_state == State.Killed) return;
        time = Math.Clamp(time, 0, Total);
        if (Total - time < Tolerance) time = Total;
        if (_hasBegun && time == _time && (IsComplete || time < Total)) return;
        if (IsComplete) _state = State.InSequence;
        _time = time;
        if (time < _delay && !_hasBegun) return;
        if (!_hasBegun) Begin();
        _hasBegun = true;

        ShowAt(Math.Max(0, time - _delay));
        if (_time < Total || IsOver) return;
        _state = State.Complete;
        var continuation = _continuation;
        _continuation = null;
        _completed?.Invoke();
        continuation?.Invoke();
    }

    /// <summary>Rewinds to the start without any callbacks.</summary>
    internal void Rewind()
    {
        if (_state == State.Killed) return;
        if (IsComplete) _state = State.InSequence;
        _time = 0;
        _round = 0;
        Reset();
    }

    /// <summary>Reads the start value, before the first change.</summary>
    private protected virtual void Begin() { }

    private protected abstract void Show(float progress);

    private protected abstract void Reset();

    void ShowAt(double time)
    {
        var last = _rounds == Endless ? int.MaxValue : Math.Max(1, _rounds) - 1;
        var round = Duration > 0 ? (int)Math.Min(time / Duration, last) : last;

        // Shows the end value of every round that has passed; after a long stall, only of the last two.
        _round = Math.Max(_round, round - 2);
        while (_round < round)
        {
            Show(Progress(1));
            _round++;
            if (!_isBackAndForth) Reset();
        }

        _round = round;
        if (time > 0 && IsDecoration && !_player.IsDecorationFrame) return;
        Show(Progress(Duration > 0 ? Math.Min(1, (time - round * Duration) / Duration) : 1));
    }

    float Progress(double time)
    {
        var isWayBack = _isBackAndForth && _round % 2 == 1;
        return _ease.At((float)(isWayBack ? 1 - time : time));
    }

    Tween SetRounds(int rounds, bool isBackAndForth)
    {
        _rounds = rounds;
        _isBackAndForth = isBackAndForth;
        return this;
    }

    public readonly struct Awaiter(Tween tween) : INotifyCompletion
    {
        public bool IsCompleted => tween.IsComplete;

        public void OnCompleted(Action continuation) => tween._continuation += continuation;

        public void GetResult() { }
    }
}
