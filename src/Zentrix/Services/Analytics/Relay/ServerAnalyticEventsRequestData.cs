/*
 * Limits how many events one call to analytics/get asks for.
 */
using Velkor.Zentrix.Net.Api;

namespace Velkor.Zentrix.Services.Analytics.Relay;

public sealed class ServerAnalyticEventsRequestData : BaseAuthorizedRequestData
{
    /// <summary>The most events wanted.</summary>
    public required ulong cnt { get; set; }
}
