namespace Velkor.Zentrix.Sessions;

/// <summary>The result of a request. If several requests are combined, the highest value counts.</summary>
public enum Outcome
{
    /// <summary>The player has canceled.</summary>
    Canceled,

    Success,
    Refused,

    /// <summary>No connection, or an invalid response: it is unknown whether the request was processed.</summary>
    NoResponse,

    /// <summary>Refused after too many wrong passwords, even if this one was correct.</summary>
    TooManyTries,

    /// <summary>Refused after too many codes were requested or entered, even if this one was correct.</summary>
    TooManyCodes,

    /// <summary>Refused because the account already has another email address.</summary>
    HasEmail,
}
