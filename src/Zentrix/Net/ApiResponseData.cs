namespace Velkor.Zentrix.Net;

/// <summary>The envelope that all responses share.</summary>
class ApiResponseData
{
    public bool Success { get; set; }
    public ErrorResponseData Error { get; set; }

    /// <summary>The request succeeded, and the response is complete.</summary>
    internal virtual bool IsSuccess => Success;

    /// <summary>
    /// False if the response was empty, incomplete or not from the server: it is unknown whether the request was processed.
    /// </summary>
    internal bool IsComplete => IsSuccess || Error.Code is not null;
}

/// <inheritdoc/>
sealed class ApiResponseData<TData> : ApiResponseData
{
    public TData? Result { get; set; }

    internal override bool IsSuccess => Success && Result is not null;
}
