namespace Velkor.Zentrix.Sessions;

/// <summary>What came of asking the server for something; of several, the last one here says the most.</summary>
public enum Outcome
{
    /// <summary>The player doesn't want it after all.</summary>
    Left,

    Success,
    Refused,

    /// <summary>There is no connection, or the answer can't be read: nobody knows whether it was done.</summary>
    NoAnswer,

    /// <summary>Refused after too many wrong passwords, whatever this one was.</summary>
    TooManyTries,

    /// <summary>Refused because too many codes were mailed to the address or typed in, whatever this one was.</summary>
    TooManyCodes,

    /// <summary>Refused because the account has another address already.</summary>
    HasEmail,
}
