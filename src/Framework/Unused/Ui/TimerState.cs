namespace Velkor.Framework.Unused.Ui;

/// <summary>The looks of a timer, by their place in its switcher.</summary>
public enum TimerState
{
    TimerRunning = 0,
    NoTimer = 1,
}
