namespace Velkor.Zentrix.Sessions.Analytics;

static class AnalyticsConstants
{
    /// <summary>What every event and every player carries.</summary>
    public static class Common
    {
        public const string APP_VERSION = "app_version";
        public const string BUILD_DESCRIPTION = "build";
    }
}
