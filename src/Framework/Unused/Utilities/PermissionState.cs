namespace Velkor.Framework.Unused.Utilities;

/// <summary>The player's answer when the system asked.</summary>
public enum PermissionState
{
    Granted = 0,
    Denied = 1,
    DeniedAndDontAskAgain = 2,
}
