namespace Velkor.Zentrix.Net;

/// <summary>The envelope of every reply.</summary>
class ApiResponseData
{
    public bool success { get; set; }
    public ErrorResponseData error { get; set; }

    /// <summary>All that was asked for is there.</summary>
    internal virtual bool IsSuccess => success;

    /// <summary>False when the reply came empty, incomplete or from somebody else: nobody knows then whether the work was done.</summary>
    internal bool IsAnswer => IsSuccess || error.code is not null;
}

/// <inheritdoc/>
sealed class ApiResponseData<TData> : ApiResponseData
{
    public TData? result { get; set; }

    internal override bool IsSuccess => success && result is not null;
}
