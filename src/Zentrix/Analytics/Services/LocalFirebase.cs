namespace Velkor.Zentrix.Analytics.Services;

/// <summary>A fake Firebase that writes all calls to the event log.</summary>
sealed class LocalFirebase(EventLog log) : IFirebase
{
    const string Name = "firebase";

    public Task<DependencyStatus> CheckAndFixDependenciesAsync() => Task.FromResult(DependencyStatus.Available);

    public void Start() { }

    public void LogEvent(string name, IReadOnlyDictionary<string, object> parameters) => log.Write(Name, name, parameters);

    public void SetUserProperty(string name, string? value) => log.WriteUserProperty(Name, name, value ?? "");

    public void SetUserId(string id) => log.WriteUserId(Name, id);
}
