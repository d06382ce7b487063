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
}
