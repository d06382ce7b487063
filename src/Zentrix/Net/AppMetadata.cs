using Velkor.Engine.Platform;
using Velkor.Framework.Utilities;

namespace Velkor.Zentrix.Net;

/// <summary>Platform, version and environment of the running program.</summary>
public sealed class AppMetadata
{
    // Read on demand: the version is needed earlier than the device exists.
    public string Platform => App.Device.Kind switch
    {
        DeviceKind.IPhone => "ios",
        DeviceKind.Android => "android",
        var other => other.ToString().ToLowerInvariant(),
    };

    public string Version { get; } = typeof(AppMetadata).Assembly.GetName().Version!.ToString(3);

    public EnvironmentType Environment { get; } = EnvironmentType.Production;
}
