using System.Globalization;
using Velkor.Framework.Utilities;

namespace Velkor.Zentrix.Analytics.Services;

static class AnalyticsText
{
    /// <summary>Formats values for all analytics services.</summary>
    public static string Of(object? value) => value switch
    {
        DateTime moment => moment.ToAnalyticsUniversalTime(),
        IEnumerable<string> texts => string.Join(',', texts),
        _ => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "",
    };
}
