namespace Velkor.Framework.RemoteConfig;

/// <summary>A remote config service: settings that can change without a new version of the game.</summary>
public interface IRemoteConfig
{
    /// <summary>The active values.</summary>
    IReadOnlyDictionary<string, string> Values { get; }

    /// <summary>Fetches new values, unless the cached ones are younger than <paramref name="cacheExpiration"/>.</summary>
    Task FetchAsync(TimeSpan cacheExpiration);

    /// <summary>Activates the values that were fetched last.</summary>
    Task ActivateAsync();
}
