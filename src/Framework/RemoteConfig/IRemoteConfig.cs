namespace Velkor.Framework.RemoteConfig;

/// <summary>The outside service that keeps values for the running game.</summary>
public interface IRemoteConfig
{
    /// <summary>The values in force, each as text.</summary>
    IReadOnlyDictionary<string, string> Values { get; }

    /// <summary>Gets newer values unless those it has are younger than this.</summary>
    Task FetchAsync(TimeSpan cacheExpiration);

    /// <summary>Puts the values fetched last into force.</summary>
    Task ActivateAsync();
}
