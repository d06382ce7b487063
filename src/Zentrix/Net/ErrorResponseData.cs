using Newtonsoft.Json.Linq;

namespace Velkor.Zentrix.Net;

/// <summary>Why the server refused; the data is JSON text for those who know the code.</summary>
public record struct ErrorResponseData
{
    public string? code { get; set; }
    public string? text { get; set; }
    public JRaw? data { get; set; }
}
