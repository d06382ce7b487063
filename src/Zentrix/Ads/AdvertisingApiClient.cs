using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Ads;

public sealed class AdvertisingApiClient(ServerConnection server)
{
    /// <summary>Counts one watched advertisement; with the same key it is counted once, however often it is told.</summary>
    public Task CommitAdWatch(double revenue, IdempotencyKey key) => server.AskAsync("ads/watch", new { revenue }, key);
}
