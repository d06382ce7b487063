/*
 * Carries the revenue that CommitAdWatch posts for one watched advertisement.
 */
using Velkor.Zentrix.Net.Api;

namespace Velkor.Zentrix.Services.Ads;

public sealed class AdsWatchRequestData : BaseAuthorizedRequestData
{
    public required double revenue { get; init; }
}
