namespace Velkor.Zentrix.Analytics.Services;

/// <summary>Firebase Analytics, which also collects crash reports.</summary>
public interface IFirebase
{
    /// <summary>Checks whether the service can be started on this device.</summary>
    Task<DependencyStatus> CheckAndFixDependenciesAsync();

    /// <summary>Enables crash reports, and a session timeout of ten minutes.</summary>
    void Start();

    /// <summary>Each parameter is a <see cref="long"/>, a <see cref="double"/> or a string.</summary>
    void LogEvent(string name, IReadOnlyDictionary<string, object> parameters);

    /// <summary>Removes the property if the value is null.</summary>
    void SetUserProperty(string name, string? value);

    void SetUserId(string id);
}
