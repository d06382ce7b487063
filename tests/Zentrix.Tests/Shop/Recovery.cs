namespace Zentrix.Tests.Shop;

/// <summary>What happens after a request has failed.</summary>
public enum Recovery
{
    ThePlayerRetries,
    TheServerRestarts,
    TheProgramRestarts,

    /// <summary>The player cancels the failed request, and starts again from the wallet.</summary>
    ThePlayerStartsAgain,
}
