namespace Velkor.Zentrix.Sessions.Analytics.Firebase;

/// <summary>The app analytics service, which collects crashes too.</summary>
public interface IFirebase
{
    /// <summary>Tells whether the service can be started here.</summary>
    Task<DependencyStatus> CheckAndFixDependenciesAsync();

    void Start(bool reportUncaughtExceptionsAsFatal, bool enableDataCollection, TimeSpan sessionTimeoutDuration);

    /// <summary>The parameters are whole numbers (<see cref="long"/>), fractions (<see cref="double"/>) and texts.</summary>
    void LogEvent(string name, IReadOnlyDictionary<string, object> parameters);

    /// <summary>Without a value the property is removed.</summary>
    void SetUserProperty(string name, string? value);

    void SetUserId(string id);
}
