using Velkor.Engine.Logging;

namespace Velkor.Engine.Timing;

/// <summary>A running step-wise routine, with the routines it waits for on top.</summary>
sealed class Routine : IDisposable
{
    readonly Clock _clock;
    readonly Stack<IEnumerator<Wait>> _running = [];
    readonly IDisposable _frames;
    Wait _wait;
    long _end;
    bool _isStepping;
    bool _isOver;

    public Routine(Clock clock, IEnumerator<Wait> steps)
    {
        _clock = clock;
        _running.Push(steps);
        _frames = clock.EachFrame(Step);
        Step();
    }

    Timeline Time => _wait.IsUnscaled ? _clock.Unscaled : _clock.Game;

    public void Dispose()
    {
        _isOver = true;
        _frames.Dispose();
        if (_isStepping) return;
        while (_running.TryPop(out var steps)) steps.Dispose();
    }

    void Step()
    {
        _isStepping = true;
        try
        {
            if (Time.Now >= _end && _wait.Condition?.Invoke() != false) GoOn();
        }
        catch (Exception error)
        {
            _isOver = true;
            Log.Exception(error);
        }

        _isStepping = false;
        if (_isOver) Dispose();
    }

    void GoOn()
    {
        while (!_isOver && _running.TryPeek(out var steps))
        {
            if (!steps.MoveNext())
            {
                _running.Pop().Dispose();
                continue;
            }

            _wait = steps.Current;
            _end = Time.In(_wait.Length);
            if (_wait.Steps is null) return;
            _running.Push(_wait.Steps);
        }

        _isOver = true;
    }
}
