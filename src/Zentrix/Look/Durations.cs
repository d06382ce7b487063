namespace Velkor.Zentrix.Look;

/// <summary>Formats durations in the player's language.</summary>
public static class Durations
{
    /// <summary>"02d 05h", or "03h 07m" on the last day; never less than a minute.</summary>
    public static string Short(TimeSpan time)
    {
        if (time < TimeSpan.FromMinutes(1)) time = TimeSpan.FromMinutes(1);
        var (day, hour, minute) = (Unit("Day"), Unit("Hour"), Unit("Minute"));
        return time.Days > 0 ? $"{time.Days:D2}{day} {time.Hours:D2}{hour}" : $"{time.Hours:D2}{hour} {time.Minutes:D2}{minute}";
    }

    /// <summary>"02 days", "05h 03m" on the last day, and "03m 09s" in the last hour.</summary>
    public static string Exact(TimeSpan time)
    {
        if (time < TimeSpan.Zero) time = TimeSpan.Zero;
        if (time.Days > 0) return $"{time.Days:D2} {Unit(time.Days == 1 ? "DayFull" : "DaysFull")}";
        return time.Hours > 0
            ? $"{time.Hours:D2}{Unit("Hour")} {time.Minutes:D2}{Unit("Minute")}"
            : $"{time.Minutes:D2}{Unit("Minute")} {time.Seconds:D2}{Unit("Second")}";
    }

    /// <summary>"05:03:09", the same in every language.</summary>
    public static string Clock(TimeSpan time) => $@"{(time > TimeSpan.Zero ? time : TimeSpan.Zero):hh\:mm\:ss}";

    static string Unit(string name) => Translate($"Universal.{name}");
}
