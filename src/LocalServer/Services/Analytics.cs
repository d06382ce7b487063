using LocalServer.Core;

namespace LocalServer.Services;

/// <summary>The client fetches server-side analytics events here, to relay them. This server has none.</summary>
static class Analytics
{
    public static void AddTo(Api api)
    {
        api.Post("analytics/get", _ => Array.Empty<object>());
        api.Post("analytics/commit", _ => { });
    }
}
