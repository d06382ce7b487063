using Velkor.Engine.Platform;

namespace Velkor.Zentrix.Sessions.Analytics;

/// <summary>How the outside services know the game. The local ones take any key; a build for the stores brings those of its accounts.</summary>
static class AnalyticsKeys
{
    public const string AmplitudeApiKey = "00000000000000000000000000000000";
    public const string AppsFlyerDevelopmentKey = "0000000000000000000000";

    /// <summary>Only one of the stores has a number for the game.</summary>
    public static string AppleApplicationId => App.Device.Kind == DeviceKind.IPhone ? "0000000000" : "";
}
