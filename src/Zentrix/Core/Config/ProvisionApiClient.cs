using Velkor.Zentrix.Net.Api;

namespace Velkor.Zentrix.Core.Config;

/// <summary>Asks what the server expects of every client, before anybody is signed in.</summary>
public sealed class ProvisionApiClient(string apiUrl) : BaseApiClient(new() { ApiUrl = apiUrl })
{
    public Task<ProvisionConfigGetResponseData> GetConfigurationAsync() =>
        PostAndDeserializeToAsync<ProvisionConfigGetResponseData>("config/provision");
}
