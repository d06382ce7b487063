using System.Globalization;
using Velkor.Framework.Utilities;

namespace Velkor.Zentrix.Sessions.Analytics.Services;

static class AnalyticsText
{
    /// <summary>The one way in which values are written for those who receive them.</summary>
    public static string Of(object? value) => value switch
    {
        DateTime moment => moment.ToAnalyticsUniversalTime(),
        IEnumerable<string> texts => string.Join(',', texts),
        _ => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "",
    };
}
