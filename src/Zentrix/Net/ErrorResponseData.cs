using Newtonsoft.Json.Linq;

namespace Velkor.Zentrix.Net;

/// <summary>The error code and text of a refusal. The data are JSON, and their format depends on the code.</summary>
public record struct ErrorResponseData
{
    public string? Code { get; set; }
    public string? Text { get; set; }
    public JRaw? Data { get; set; }
}
