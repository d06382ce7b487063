namespace Velkor.Zentrix.Net;

/// <summary>The envelope of every reply.</summary>
class ApiResponseData
{
    public bool Success { get; set; }
    public ErrorResponseData Error { get; set; }

    /// <summary>All that was asked for is there.</summary>
    internal virtual bool IsSuccess => Success;

    /// <summary>False when the reply came empty, incomplete or from somebody else: nobody knows then whether the work was done.</summary>
    internal bool IsAnswer => IsSuccess || Error.Code is not null;
}

/// <inheritdoc/>
sealed class ApiResponseData<TData> : ApiResponseData
{
    public TData? Result { get; set; }

    internal override bool IsSuccess => Success && Result is not null;
}
