/*
 * Shows the time left until End as a label, refreshed each second by a timer on the unscaled clock
 * and at once when End is set. Show also compares the time left with IsOver, and raises Changed
 * only when that state flips.
 */
using Velkor.Engine.Text;

namespace Velkor.Zentrix.Rewards;

/// <summary>Shows the time until something can be claimed.</summary>
sealed class Countdown : Component
{
    readonly Label _text;

    public Countdown(TextStyle style)
    {
        _text = Line("", style with { HasTabularDigits = true });
        _text.Node.Add(this);
        Node.Own(App.Clock.Unscaled.Every(1, Show));
    }

    /// <summary>Raised when the countdown ends or restarts.</summary>
    public event Action? Changed;

    public bool IsOver { get; private set; }

    /// <summary>
    /// The initial value goes straight to the backing field without running Show, so until an owner
    /// sets End, IsOver stays false.
    /// </summary>
    public DateTimeOffset End
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = DateTimeOffset.MaxValue;

    void Show()
    {
        var timeLeft = End - App.Clock.UtcNow;
        _text.Text = Durations.Clock(timeLeft);
        // With 5 seconds left both sides are false and nothing happens; at 0 they differ, so
        // IsOver flips once. A later End flips it back.
        if (IsOver == timeLeft <= TimeSpan.Zero) return;
        IsOver = !IsOver;
        Changed?.Invoke();
    }
}
