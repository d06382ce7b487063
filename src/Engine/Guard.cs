using Velkor.Engine.Logging;

namespace Velkor.Engine;

/// <summary>Keeps the error of one callback from stopping the others.</summary>
public static class Guard
{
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
