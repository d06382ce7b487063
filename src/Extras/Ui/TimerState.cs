namespace Velkor.Extras.Ui;

/// <summary>The states of a timer, as indices for a <see cref="StatesSwitcher"/>.</summary>
public enum TimerState
{
    TimerRunning = 0,
    NoTimer = 1,
}
