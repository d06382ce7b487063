namespace Velkor.Zentrix.Sessions;

/// <summary>The progress of a request, told to the screen that asked.</summary>
public enum OperationState
{
    None = 0,
    InProgress = 1,
    Success = 2,
    Failure = 3,
}
