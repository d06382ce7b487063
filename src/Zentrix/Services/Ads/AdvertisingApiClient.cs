using Velkor.Zentrix.Core.Profile;
using Velkor.Zentrix.Net.Api;

namespace Velkor.Zentrix.Services.Ads;

public sealed class AdvertisingApiClient(string apiHost, ReadOnlyObservableValue<AuthenticationData?> authData)
    : BaseAuthorizedApiClient(new() { ApiUrl = apiHost }, authData)
{
    /// <summary>Counts one watched advertisement; with the same key it is counted once, however often it is told.</summary>
    public Task CommitAdWatch(double revenue, IdempotencyKey key) =>
        PostWithAuthAsync("ads/watch", new AdsWatchRequestData { revenue = revenue }, key: key);
}
