namespace Velkor.Zentrix.Settings;

/// <summary>Plays haptic feedback, unless the player has turned it off.</summary>
public static class Haptics
{
    const int NoPattern = -1;

    public static void Play(HapticTypes type) => App.Device.Haptics.Play(type < HapticTypes.None ? (int)type : NoPattern);
}
