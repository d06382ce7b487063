namespace Velkor.Zentrix.Sessions;

/// <summary>How far a request is, or how it ended.</summary>
public enum OperationState
{
    None = 0,
    InProgress = 1,
    Success = 2,

    /// <summary>The server refused.</summary>
    Failure = 3,

    /// <summary>There is no connection, or the answer can't be read: nobody knows whether it was done.</summary>
    NoAnswer = 4,

    /// <summary>The server refused after too many wrong passwords, whatever this one was.</summary>
    TooManyTries = 5,

    /// <summary>The server refused because the account has another address already.</summary>
    HasEmail = 6,
}
