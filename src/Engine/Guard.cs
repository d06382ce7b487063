using Velkor.Engine.Logging;

namespace Velkor.Engine;

/// <summary>Catches and logs the exception of a callback, so that the caller and the other callbacks continue.</summary>
public static class Guard
{
    /// <summary>Returns the function's result, or null if it throws.</summary>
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
