namespace Velkor.Zentrix.Settings;

/// <summary>Lets the device vibrate, unless the player wants none of it.</summary>
public static class Haptics
{
    const int NoPattern = -1;

    public static void Play(HapticTypes type) => App.Device.Haptics.Play(type < HapticTypes.None ? (int)type : NoPattern);
}
