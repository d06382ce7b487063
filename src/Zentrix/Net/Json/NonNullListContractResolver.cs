using System.Collections;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Net.Json;

/// <summary>Removes null elements from deserialized lists.</summary>
sealed class NonNullListContractResolver : RecordContractResolver
{
    protected override JsonArrayContract CreateArrayContract(Type objectType)
    {
        var contract = base.CreateArrayContract(objectType);
        contract.OnDeserializedCallbacks.Add((list, _) => RemoveNulls((IList)list));
        return contract;
    }

    static void RemoveNulls(IList list)
    {
        for (var i = list.Count - 1; i >= 0; i--)
        {
            if (list[i] is not null) continue;
            Log.Error("An element of the server's list is empty");
            list.RemoveAt(i);
        }
    }
}
