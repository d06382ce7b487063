using Velkor.Zentrix.Config;

namespace Velkor.Zentrix.Startup.Channels;

/// <summary>What the server decides for this player.</summary>
public sealed class ConfigurationChannels : IDisposable
{
    public ObservableValue<GlobalConfiguration?> globalConfiguration { get; } = new();
    public ObservableValue<TournamentGroupConfig> tournamentAbGroupConfig { get; } = new();
    public ObservableValue<AdsGroupConfig> adsAbGroupConfig { get; } = new();
    public ObservableValue<MiscGroupConfig?> miscAbGroupConfig { get; } = new();

    public void Dispose() => OwnMembers.Dispose(this);
}
