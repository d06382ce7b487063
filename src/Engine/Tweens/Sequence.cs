namespace Velkor.Engine.Tweens;

/// <summary>Plays tweens and callbacks on one timeline; it is itself a tween of its target.</summary>
public sealed class Sequence : Tween
{
    readonly List<Step> _steps = [];
    double _lastStart;
    double _position;

    internal Sequence(TweenPlayer player, object target) : base(player, target, 0) => Ease(Tweens.Ease.Linear);

    /// <summary>Adds a tween after all others.</summary>
    public Sequence Append(Tween tween) => Insert(Duration, tween);

    /// <summary>Adds a tween that starts together with the one added last.</summary>
    public Sequence Join(Tween tween) => Insert(_lastStart, tween);

    /// <summary>Adds a tween that starts at this time of the sequence, in seconds.</summary>
    public Sequence Insert(double time, Tween tween)
    {
        if (double.IsInfinity(tween.Total)) throw new ArgumentException("An endless tween has no place in a sequence", nameof(tween));
        tween.JoinSequence();
        Add(new(time, tween, null), tween.Total);
        return this;
    }

    public Sequence Interval(double seconds)
    {
        _lastStart = Duration;
        Duration += seconds;
        return this;
    }

    /// <summary>Calls the action after everything that has been added so far.</summary>
    public Sequence Call(Action action)
    {
        Add(new(Duration, null, action), 0);
        return this;
    }

    private protected override void Show(float progress)
    {
        var (from, to) = (_position, Math.Clamp(progress, 0, 1) * Duration);
        _position = to;
        if (to >= from) PlayForward(to);
        else PlayBackward(from, to);
    }

    private protected override void Reset()
    {
        _position = 0;
        for (var i = _steps.Count - 1; i >= 0; i--)
        {
            _steps[i].IsPast = false;
            _steps[i].Tween?.Rewind();
        }
    }

    // A step may kill or complete the whole sequence.
    void PlayForward(double to)
    {
        foreach (var step in _steps)
        {
            if (step.Start > to || IsOver) return;
            step.Tween?.Seek(to - step.Start);
            if (step.IsPast) continue;
            step.IsPast = true;
            step.Action?.Invoke();
        }
    }

    // A callback exactly at the turning point runs only once.
    void PlayBackward(double from, double to)
    {
        for (var i = _steps.Count - 1; i >= 0; i--)
        {
            var step = _steps[i];
            if (IsOver) return;
            if (!step.IsPast) continue;
            step.Tween?.Seek(to - step.Start);
            if (step.Start <= to) continue;
            step.IsPast = false;
            if (step.Start < from) step.Action?.Invoke();
        }
    }

    // Keeps the steps in order of their start times; steps with the same time stay in the order in which they were added.
    void Add(Step step, double length)
    {
        var index = _steps.FindLastIndex(other => other.Start <= step.Start) + 1;
        _steps.Insert(index, step);
        _lastStart = step.Start;
        Duration = Math.Max(Duration, step.Start + length);
    }

    sealed class Step(double start, Tween? tween, Action? action)
    {
        public double Start => start;
        public Tween? Tween => tween;
        public Action? Action => action;
        public bool IsPast { get; set; }
    }
}
