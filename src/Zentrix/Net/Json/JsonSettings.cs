using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Net.Json;

/// <summary>How members are named: in snake case to and from the server, as declared everywhere else.</summary>
public static class JsonSettings
{
    public static readonly DefaultContractResolver DefaultContractResolver = new MemberNames();

    public static readonly JsonSerializerSettings SnakeCaseSerializerSettings = new()
    {
        ContractResolver = new FullLists { NamingStrategy = new SnakeCaseNamingStrategy { ProcessDictionaryKeys = true } },
        // Texts of unknown meaning stay as they came, even if they look like dates.
        DateParseHandling = DateParseHandling.None,
    };

    static JsonSettings() => JsonConvert.DefaultSettings = () => new() { ContractResolver = DefaultContractResolver };
}
