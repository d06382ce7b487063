using Velkor.Engine.Logging;

namespace Velkor.Engine;

/// <summary>Keeps the error of one callback from stopping the others.</summary>
static class Guard
{
    public static void Run(Action callback)
    {
        try
        {
            callback();
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
