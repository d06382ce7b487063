using Velkor.Engine;

namespace Velkor.Framework.Unused.Utilities;

/// <summary>What the system decides together with the player.</summary>
public static class SystemUtilities
{
    /// <summary>Opens the page on which the player allows the program what it may know.</summary>
    public static void OpenApplicationSettings() => App.Device.Location.OpenSettings();

    public static void RequestGeolocationPermission(Action<PermissionState>? callback) =>
        callback?.Invoke(App.Device.Location.IsAllowed ? PermissionState.Granted : PermissionState.Denied);
}
