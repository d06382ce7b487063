using Newtonsoft.Json.Linq;

namespace Velkor.Zentrix.Net;

/// <summary>Why the server refused; the data is JSON text for those who know the code.</summary>
public record struct ErrorResponseData
{
    public string? Code { get; set; }
    public string? Text { get; set; }
    public JRaw? Data { get; set; }
}
