namespace Velkor.Zentrix.Ads;

sealed class AdException(int code, string description) : Exception($"{description} ({code})")
{
    public int Code => code;
    public string Description => description;
}
