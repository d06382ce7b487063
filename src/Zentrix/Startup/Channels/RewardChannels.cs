namespace Velkor.Zentrix.Startup.Channels;

/// <summary>What the player is given.</summary>
public sealed class RewardChannels : IDisposable
{
    public ObservableCommand<uint> claimExperienceCommand { get; } = new();

    public void Dispose() => OwnMembers.Dispose(this);
}
