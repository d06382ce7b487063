using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Config;

public sealed class GlobalConfigApiClient(ServerConnection server)
{
    public Task<GlobalConfigGetResponseData> GetUserConfigAsync() => server.AskAsync<GlobalConfigGetResponseData>("config/global");
}
