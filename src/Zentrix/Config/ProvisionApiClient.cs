using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Config;

/// <summary>Asks what the server expects of every client, before anybody is signed in.</summary>
public sealed class ProvisionApiClient(ServerConnection server)
{
    public Task<ProvisionConfigGetResponseData> GetConfigurationAsync() => server.AskOpenlyAsync<ProvisionConfigGetResponseData>("config/provision");
}
