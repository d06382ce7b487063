/*
 * Writes int keys as property names, such as "12"; non-numeric names throw on reading.
 */
namespace Velkor.Extras.JsonConverters;

public class JsonConverterDictionaryIntKey<T> : JsonConverterDictionaryBase<int, T>
{
    protected override int KeyFromString(string keyStr) => int.Parse(keyStr);
    protected override string KeyToString(int key) => key.ToString();
}
