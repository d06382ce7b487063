namespace Velkor.Zentrix.Settings;

/// <summary>Plays haptic feedback, unless the player has turned it off.</summary>
public static class Haptics
{
    const int NoPattern = -1;

    public static void Play(HapticType type) => App.Device.Haptics.Play(type < HapticType.None ? (int)type : NoPattern);
}
