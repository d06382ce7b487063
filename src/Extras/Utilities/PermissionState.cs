namespace Velkor.Extras.Utilities;

/// <summary>The player's answer to a permission request.</summary>
public enum PermissionState
{
    Granted = 0,
    Denied = 1,
    DeniedAndDontAskAgain = 2,
}
