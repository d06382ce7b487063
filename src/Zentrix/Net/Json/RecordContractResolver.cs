using System.Reflection;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Net.Json;

/// <summary>Matches the constructor parameters of records by the JSON names of their properties.</summary>
class RecordContractResolver : DefaultContractResolver
{
    protected override IList<JsonProperty> CreateConstructorParameters(ConstructorInfo constructor, JsonPropertyCollection members) =>
        [.. constructor.GetParameters().Select(parameter => CreateParameter(parameter, members))];

    JsonProperty CreateParameter(ParameterInfo parameter, JsonPropertyCollection members)
    {
        var member = members.FirstOrDefault(member => string.Equals(member.UnderlyingName, parameter.Name, StringComparison.OrdinalIgnoreCase));
        var property = CreatePropertyFromConstructorParameter(member, parameter);
        if (member is not null) property.PropertyName = member.PropertyName;
        return property;
    }
}
