using LocalServer.Core;

namespace LocalServer.Services;

/// <summary>The relay for server-side analytics events. This server has none to relay.</summary>
static class Analytics
{
    public static void AddTo(Api api)
    {
        api.Post("analytics/get", _ => Array.Empty<object>());
        api.Post("analytics/commit", _ => { });
    }
}
