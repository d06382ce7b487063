using Newtonsoft.Json.Linq;

namespace Velkor.Zentrix.Net;

/// <summary>Error code and text of a refusal. Data is JSON whose format depends on the code.</summary>
public record struct ErrorResponseData
{
    public string? Code { get; set; }
    public string? Text { get; set; }
    public JRaw? Data { get; set; }
}
