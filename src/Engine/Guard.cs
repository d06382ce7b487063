using Velkor.Engine.Logging;

namespace Velkor.Engine;

/// <summary>Keeps the error of one callback, or of one row of a list, from stopping the others.</summary>
public static class Guard
{
    /// <summary>What it makes; empty when that fails.</summary>
    public static T? Try<T>(Func<T?> make) where T : class
    {
        try
        {
            return make();
        }
        catch (Exception error)
        {
            Log.Exception(error);
            return null;
        }
    }

    public static void Run(Action callback) => Run(static (callback, _) => callback(), callback, 0);

    public static void Run<T1, T2>(Action<T1, T2> callback, T1 first, T2 second)
    {
        try
        {
            callback(first, second);
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
