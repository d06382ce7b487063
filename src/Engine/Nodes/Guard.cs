using Velkor.Engine.Logging;

namespace Velkor.Engine.Nodes;

/// <summary>Keeps one component's error from stopping the others.</summary>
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
