namespace Velkor.Zentrix.Rewards;

/// <summary>What the server offers but this version can't give is logged and left out.</summary>
static class RewardReading
{
    /// <param name="name">What the log calls it.</param>
    /// <param name="read">Empty, or fails, when something is missing or unknown.</param>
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
