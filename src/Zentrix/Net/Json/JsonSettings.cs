using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Net.Json;

/// <summary>Settings for member names in JSON: snake case for the server, declared names everywhere else.</summary>
public static class JsonSettings
{
    public static readonly DefaultContractResolver DefaultContractResolver = new RecordContractResolver();

    public static readonly JsonSerializerSettings SnakeCaseSerializerSettings = new()
    {
        ContractResolver = new NonNullListContractResolver { NamingStrategy = new SnakeCaseNamingStrategy { ProcessDictionaryKeys = true } },
        // Don't convert strings that look like dates.
        DateParseHandling = DateParseHandling.None,
    };

    static JsonSettings() => JsonConvert.DefaultSettings = () => new() { ContractResolver = DefaultContractResolver };
}
