namespace Velkor.Zentrix.Games.Host;

/// <summary>Lets a game stand still, before it begins and in its pauses, until it has been counted in.</summary>
sealed class Standstill : Component
{
    readonly ObservableValue<bool> _isPaused = new();
    readonly ResumeCountdown _countdown;
    IDisposable? _hold;

    public Standstill(GameHost host)
    {
        _countdown = new(host);
        Stack(_countdown).Fill().Named("Standstill").Add(this);
    }

    /// <summary>From the moment when the player stops the game until it really goes on.</summary>
    public ReadOnlyObservableValue<bool> IsPaused => _isPaused;

    /// <summary>Where the player decides how the game goes on: its start, or a pause. Empty in the countdown after it.</summary>
    public StandstillScreen? Screen { get; private set; }

    public void Begin()
    {
        _countdown.Stop();
        _hold ??= App.Clock.Hold();
    }

    /// <inheritdoc cref="ShowAsync"/>
    public Task<bool> PauseAsync(PauseScreen screen, double freeSeconds)
    {
        // Nobody may stop a game for ever, so once it goes on by itself.
        if (freeSeconds > 0) screen.Node.Own(App.Clock.Unscaled.After(freeSeconds, screen.Close));
        Begin();
        _isPaused.Value = true;
        return ShowAsync(screen);
    }

    /// <summary>Ends when the player leaves the screen; true: to give up.</summary>
    public async Task<bool> ShowAsync(StandstillScreen screen)
    {
        Screen = screen;
        screen.Node.SetParent(Node);
        var hasGivenUp = await screen.Answer;
        Screen = null;
        return hasGivenUp;
    }

    public void CountIn() => _countdown.Run(End);

    /// <summary>The game goes on at once, whatever the player sees.</summary>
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
