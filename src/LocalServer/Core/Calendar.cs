namespace LocalServer.Core;

/// <summary>Days and weeks in UTC, as Unix time in seconds.</summary>
static class Calendar
{
    public const long Day = 24 * 60 * 60;
    public const long Week = 7 * Day;

    public static long StartOfDay(long time) => time - time % Day;

    /// <summary>A week begins on Monday; 1970 began on a Thursday.</summary>
    public static long StartOfWeek(long time) => time - (time + 3 * Day) % Week;
}
