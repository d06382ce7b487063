/*
 * Answers the dependency check with a completed task that says Available, needs nothing to start,
 * and passes events, properties and ids to the EventLog.
 */
namespace Velkor.Zentrix.Sessions.Analytics.Firebase;

/// <inheritdoc cref="Amplitude.LocalAmplitude"/>
sealed class LocalFirebase(EventLog log) : IFirebase
{
    const string Name = "firebase";

    public Task<DependencyStatus> CheckAndFixDependenciesAsync() => Task.FromResult(DependencyStatus.Available);

    public void Start(bool reportUncaughtExceptionsAsFatal, bool enableDataCollection, TimeSpan sessionTimeoutDuration) { }

    public void LogEvent(string name, IReadOnlyDictionary<string, object> parameters) => log.Write(Name, name, parameters);

    /// <summary>
    /// A null value, which means removal, is logged as an empty text.
    /// </summary>
    public void SetUserProperty(string name, string? value) => log.WriteUserProperty(Name, name, value ?? "");

    public void SetUserId(string id) => log.WriteUserId(Name, id);
}
