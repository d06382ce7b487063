using Velkor.Zentrix.Config;
using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Sessions;

public sealed class SettingsContent
{
    public required NetworkSettings NetworkSettings { get; init; }

    public RemoteConfigSettings RemoteConfigSettings { get; init; } = new();

    public ExternalLinksSettings ExternalLinksSettings { get; init; } = new();
}
