namespace Velkor.Zentrix.Sessions.Analytics.Services;

/// <summary>Guards the way out: what fails there is logged and harms nobody here.</summary>
static class Sending
{
    [ThreadStatic]
    static bool _isUnderWay;

    /// <summary>True for errors that happen while something is sent. An event about them could fail the same way, for ever.</summary>
    public static bool IsUnderWay => _isUnderWay;

    public static void Run(Action send)
    {
        var wasUnderWay = _isUnderWay;
        _isUnderWay = true;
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
            _isUnderWay = wasUnderWay;
        }
    }
}
