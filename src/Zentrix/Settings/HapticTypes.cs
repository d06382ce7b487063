namespace Velkor.Zentrix.Settings;

/// <summary>The vibrations of the device, by the number of their pattern.</summary>
public enum HapticTypes
{
    SELECTION = 0,
    SUCCESS = 1,
    WARNING = 2,
    FAILURE = 3,
    LIGHT_IMPACT = 4,
    MEDIUM_IMPACT = 5,
    HEAVY_IMPACT = 6,
    RIGID_IMPACT = 7,
    SOFT_IMPACT = 8,
    NONE = 9,
}
