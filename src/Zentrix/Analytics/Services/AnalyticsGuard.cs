namespace Velkor.Zentrix.Analytics.Services;

/// <summary>Runs calls to analytics services. Errors are logged, not rethrown.</summary>
static class AnalyticsGuard
{
    [ThreadStatic]
    static bool _isRunning;

    /// <summary>True during such a call. Errors must not be tracked as events then, because that could fail again, endlessly.</summary>
    public static bool IsRunning => _isRunning;

    public static void Run(Action send)
    {
        var wasRunning = _isRunning;
        _isRunning = true;
        try
        {
            send();
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
        finally
        {
            _isRunning = wasRunning;
        }
    }
}
