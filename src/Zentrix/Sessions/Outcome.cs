namespace Velkor.Zentrix.Sessions;

/// <summary>The result of a request. Of several results, the highest value matters most.</summary>
public enum Outcome
{
    /// <summary>The player has cancelled.</summary>
    Canceled,

    Success,
    Refused,

    /// <summary>No connection, or an invalid response: it is unknown whether the request was processed.</summary>
    NoAnswer,

    /// <summary>Refused after too many wrong passwords, even if this one was correct.</summary>
    TooManyTries,

    /// <summary>Refused after too many codes were requested or entered, even if this one was correct.</summary>
    TooManyCodes,

    /// <summary>Refused because the account has another address already.</summary>
    HasEmail,
}
