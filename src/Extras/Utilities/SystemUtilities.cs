using Velkor.Engine;

namespace Velkor.Extras.Utilities;

/// <summary>System settings and permissions.</summary>
public static class SystemUtilities
{
    /// <summary>Opens the system settings, where the player can change the location permission.</summary>
    public static void OpenApplicationSettings() => App.Device.Location.OpenSettings();

    public static void RequestGeolocationPermission(Action<PermissionState>? callback) =>
        callback?.Invoke(App.Device.Location.IsAllowed ? PermissionState.Granted : PermissionState.Denied);
}
