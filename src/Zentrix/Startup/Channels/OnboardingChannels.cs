namespace Velkor.Zentrix.Startup.Channels;

/// <summary>How a new player is led into the game.</summary>
public sealed class OnboardingChannels : IDisposable
{
    public ObservableValue<bool> onboardingCompleted { get; } = new();
    public ReactiveTrigger onboardingCompletedTrigger { get; } = new();

    /// <summary>While it is true, games cost no advertisements.</summary>
    public ObservableValue<bool> onboardingIgnoreAds { get; } = new();

    public ReactiveTrigger completeTutorialStepTrigger { get; } = new();

    public void Dispose() => OwnMembers.Dispose(this);
}
