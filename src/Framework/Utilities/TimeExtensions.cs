using System.Globalization;

namespace Velkor.Framework.Utilities;

public static class TimeExtensions
{
    /// <summary>For example 2024-05-01 13:04:05Z. A time without a time zone counts as local.</summary>
    public static string ToAnalyticsUniversalTime(this DateTime dateTime) =>
        dateTime.ToUniversalTime().ToString("u", CultureInfo.InvariantCulture);
}
