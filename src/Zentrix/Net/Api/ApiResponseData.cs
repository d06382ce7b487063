namespace Velkor.Zentrix.Net.Api;

/// <summary>The envelope of every reply.</summary>
public class ApiResponseData
{
    public bool success { get; set; }
    public ErrorResponseData error { get; set; }

    /// <summary>False when the reply came empty or from somebody else: nobody knows then whether the work was done.</summary>
    internal bool IsAnswer => success || error.code is not null;
}

/// <inheritdoc/>
public sealed class ApiResponseData<TData> : ApiResponseData
{
    public TData result { get; set; } = default!;
}
