/*
 * Posts an authorized request to config/global and returns the deserialized answer. The base
 * client gets the observable authData cell itself, not a snapshot of the identity.
 */
using Velkor.Zentrix.Core.Profile;
using Velkor.Zentrix.Net.Api;

namespace Velkor.Zentrix.Core.Config;

public sealed class GlobalConfigApiClient(string apiUrl, ReadOnlyObservableValue<AuthenticationData?> authData)
    : BaseAuthorizedApiClient(new() { ApiUrl = apiUrl }, authData)
{
    public Task<GlobalConfigGetResponseData> GetUserConfigAsync() =>
        PostWithAuthAndDeserializeToAsync<GlobalConfigGetResponseData>("config/global");
}
