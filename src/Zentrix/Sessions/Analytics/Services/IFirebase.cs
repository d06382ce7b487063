namespace Velkor.Zentrix.Sessions.Analytics.Services;

/// <summary>Firebase Analytics, which also collects crash reports.</summary>
public interface IFirebase
{
    /// <summary>Tells whether the service can be started here.</summary>
    Task<DependencyStatus> CheckAndFixDependenciesAsync();

    /// <summary>Enables crash reports, and a session timeout of ten minutes.</summary>
    void Start();

    /// <summary>The parameters are whole numbers (<see cref="long"/>), fractions (<see cref="double"/>) and texts.</summary>
    void LogEvent(string name, IReadOnlyDictionary<string, object> parameters);

    /// <summary>Without a value the property is removed.</summary>
    void SetUserProperty(string name, string? value);

    void SetUserId(string id);
}
