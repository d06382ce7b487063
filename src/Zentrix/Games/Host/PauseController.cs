namespace Velkor.Zentrix.Games.Host;

/// <summary>Stops the game before it starts and during pauses, until the countdown has ended.</summary>
sealed class PauseController : Component
{
    readonly ObservableValue<bool> _isPaused = new();
    readonly ResumeCountdown _countdown;
    IDisposable? _hold;

    public PauseController(GameHost host)
    {
        _countdown = new(host);
        Stack(_countdown).Fill().Named("PauseController").Add(this);
    }

    /// <summary>True from the start of a pause until the countdown after it has ended.</summary>
    public IReadOnlyObservableValue<bool> IsPaused => _isPaused;

    /// <summary>The open start or pause screen; null if there is none, for example during the countdown.</summary>
    public PausedGameScreen? Screen { get; private set; }

    public void Begin()
    {
        _countdown.Stop();
        _hold ??= App.Clock.Pause();
    }

    /// <inheritdoc cref="ShowAsync"/>
    public Task<bool> PauseAsync(PauseScreen screen, double freeSeconds)
    {
        // Free pauses are limited: when their time is used up, the game resumes by itself.
        if (freeSeconds > 0) screen.Node.Own(App.Clock.Unscaled.After(freeSeconds, screen.Close));
        Begin();
        _isPaused.Value = true;
        return ShowAsync(screen);
    }

    /// <summary>Completes when the player leaves the screen. Returns true if they give up.</summary>
    public async Task<bool> ShowAsync(PausedGameScreen screen)
    {
        Screen = screen;
        screen.Node.SetParent(Node);
        var hasGivenUp = await screen.Answer;
        Screen = null;
        return hasGivenUp;
    }

    public void StartCountdown() => _countdown.Run(End);

    /// <summary>Resumes the game at once, and closes any screen or countdown.</summary>
    public void End()
    {
        _countdown.Stop();
        Screen?.Node.Destroy();
        Screen = null;
        _hold?.Dispose();
        _hold = null;
        _isPaused.Value = false;
    }

    protected override void OnDestroyed() => _hold?.Dispose();
}
