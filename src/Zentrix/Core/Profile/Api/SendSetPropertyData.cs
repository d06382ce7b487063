using Velkor.Zentrix.Net.Api;

namespace Velkor.Zentrix.Core.Profile.Api;

/// <summary>A fact that the server keeps for the player.</summary>
public sealed class SendSetPropertyData : BaseAuthorizedRequestData
{
    public required string key { get; init; }

    /// <summary>JSON text.</summary>
    public required string value { get; init; }
}
