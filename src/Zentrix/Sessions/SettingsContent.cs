using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Sessions;

public sealed class SettingsContent
{
    public required NetworkSettings NetworkSettings { get; init; }

    public ExternalLinksSettings ExternalLinksSettings => new(NetworkSettings.ApiHost);
}
