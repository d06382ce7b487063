using Velkor.Framework.Localization;

namespace Velkor.Zentrix.Look;

/// <summary>Lengths of time in the player's language.</summary>
public static class Durations
{
    /// <summary>"02d 05h", or "03h 07m" on the last day; never less than a minute.</summary>
    public static string Short(TimeSpan time)
    {
        if (time < TimeSpan.FromMinutes(1)) time = TimeSpan.FromMinutes(1);
        var (day, hour, minute) = (Unit("Day"), Unit("Hour"), Unit("Minute"));
        return time.Days > 0 ? $"{time.Days:D2}{day} {time.Hours:D2}{hour}" : $"{time.Hours:D2}{hour} {time.Minutes:D2}{minute}";
    }

    static string? Unit(string name) => LocalizationTool.GetTranslation($"Universal.{name}");
}
