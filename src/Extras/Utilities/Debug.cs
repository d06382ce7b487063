using EngineLog = Velkor.Engine.Logging.Log;

namespace Velkor.Extras.Utilities;

/// <summary>The application's log: static methods, and a hierarchy of named loggers that can be muted.</summary>
public sealed class Debug(string name, Debug? parent = null)
{
    /// <summary>Mutes the information and warnings of this logger and its children.</summary>
    public bool Mute { get; set; }

    /// <summary>Overrides <see cref="Mute"/> of this logger and its parents.</summary>
    public bool ForceLog { get; set; }

    public string FullName { get; } = parent is null ? name : $"{parent.FullName}.{name}";

    public bool IsMute => !ForceLog && (Mute || parent is { IsMute: true });

    public static void Log(object? message) => EngineLog.Info($"{message}");

    public static void LogFormat(string format, params object?[] args) => Log(string.Format(format, args));

    public static void LogWarning(object? message) => EngineLog.Warning($"{message}");

    public static void LogWarningFormat(string format, params object?[] args) => LogWarning(string.Format(format, args));

    public static void LogError(object? message) => EngineLog.Error($"{message}");

    public static void LogErrorFormat(string format, params object?[] args) => LogError(string.Format(format, args));

    public static void LogException(Exception exception) => EngineLog.Exception(exception);

    public void Info(string message)
    {
        if (!IsMute) Log($"{FullName}: {message}");
    }

    public void Warn(string message)
    {
        if (!IsMute) LogWarning($"{FullName}: {message}");
    }

    public void Err(string message) => LogError($"LogError:{FullName}: {message}");

    public void Ex(Exception? exception) => LogError($"{FullName}: {exception}");
}
