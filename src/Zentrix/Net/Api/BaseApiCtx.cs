using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Net.Api;

public readonly record struct BaseApiCtx
{
    /// <summary>Ends with "/", since the path of each endpoint is appended as it is.</summary>
    public required string ApiUrl { get; init; }

    /// <summary>Only for clients that block the input while they wait.</summary>
    public IInputBlockerService? InputBlockerService { get; init; }
}
