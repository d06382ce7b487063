/*
 * Writes ulong keys as property names; negative or non-numeric names throw on reading.
 */
namespace Velkor.Extras.JsonConverters;

public class JsonConverterDictionaryUlongKey<T> : JsonConverterDictionaryBase<ulong, T>
{
    protected override ulong KeyFromString(string keyStr) => ulong.Parse(keyStr);
    protected override string KeyToString(ulong key) => key.ToString();
}
