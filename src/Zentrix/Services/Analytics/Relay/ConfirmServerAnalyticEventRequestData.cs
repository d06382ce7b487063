using Velkor.Zentrix.Net.Api;

namespace Velkor.Zentrix.Services.Analytics.Relay;

public sealed class ConfirmServerAnalyticEventRequestData : BaseAuthorizedRequestData
{
    /// <summary>The number of the last event that was passed on; 0 when there was none.</summary>
    public required ulong no { get; set; }
}
