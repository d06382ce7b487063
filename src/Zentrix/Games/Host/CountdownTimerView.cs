namespace Velkor.Zentrix.Games.Host;

/// <summary>The time left in minutes and seconds.</summary>
public sealed class CountdownTimerView : TimerView
{
    const int HURRY_SECONDS = 10;

    public required Label GameOverTimerText { get; init; }

    protected override void OnRemainingTimeUpdated(TimeSpan timeLeft, TimeSpan maxTime)
    {
        GameOverTimerText.Text = $"{timeLeft.Minutes:00}:{timeLeft.Seconds:00}";
        GameOverTimerText.Color = timeLeft.TotalSeconds < HURRY_SECONDS ? Palette.CoralLight : Palette.White;
    }
}
