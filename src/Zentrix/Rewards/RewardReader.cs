namespace Velkor.Zentrix.Rewards;

/// <summary>Reads offers of the server. Invalid and unsupported ones are logged and skipped.</summary>
static class RewardReader
{
    /// <param name="name">Name in log messages.</param>
    /// <param name="read">Returns null or throws if something is missing or unknown.</param>
    public static T? TryRead<T>(string name, Func<T?> read) where T : class
    {
        var reason = "";
        try
        {
            if (read() is { } offer) return offer;
        }
        catch (Exception error)
        {
            reason = $"{error.Message}\n";
        }
        Log.Error($"{reason}There is invalid data for {name}!\nPlease contact Administrator and check configuration in Admin panel");
        return null;
    }
}
