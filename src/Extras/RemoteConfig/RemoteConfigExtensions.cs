/*
 * Offers a public getter for each supported type; they share the generic Get, which infers the
 * type from the default and parses the configured string.
 */
using System.Globalization;
using Velkor.Framework.RemoteConfig;

namespace Velkor.Extras.RemoteConfig;

/// <summary>Reads typed values. A value that can't be parsed counts as missing.</summary>
public static class RemoteConfigExtensions
{
    public static long GetLong(this FirebaseRemoteConfigService config, string key, long defaultValue) => config.Get(key, defaultValue);
    public static bool GetBool(this FirebaseRemoteConfigService config, string key, bool defaultValue) => config.Get(key, defaultValue);
    public static double GetDouble(this FirebaseRemoteConfigService config, string key, double defaultValue) => config.Get(key, defaultValue);

    /// <summary>
    /// The invariant culture reads "1.5" the same way whatever the device's language. For bool,
    /// "True" and "false" parse, but "1" yields the default.
    /// </summary>
    static T Get<T>(this FirebaseRemoteConfigService config, string key, T defaultValue) where T : IParsable<T> =>
        T.TryParse(config.GetString(key, ""), CultureInfo.InvariantCulture, out var value) ? value : defaultValue;
}
