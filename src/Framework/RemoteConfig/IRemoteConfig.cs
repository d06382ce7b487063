namespace Velkor.Framework.RemoteConfig;

/// <summary>The outside service that keeps values for the running game.</summary>
public interface IRemoteConfig
{
    /// <summary>The values in force, each as text.</summary>
    IReadOnlyDictionary<string, string> Values { get; }

    /// <summary>Fetches new values, unless the cached ones are younger than <paramref name="cacheExpiration"/>.</summary>
    Task FetchAsync(TimeSpan cacheExpiration);

    /// <summary>Activates the values that were fetched last.</summary>
    Task ActivateAsync();
}
