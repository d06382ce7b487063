using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Sessions;

public sealed class SettingsContent
{
    public required NetworkSettings NetworkSettings { get; init; }

    public AdvertisementSettings AdvertisementSettings { get; init; } = new();

    public RemoteConfigSettings RemoteConfigSettings { get; init; } = new();

    public ExternalLinksSettings ExternalLinksSettings { get; init; } = new();
}
