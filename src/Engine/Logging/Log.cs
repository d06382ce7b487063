using System.Runtime.CompilerServices;

namespace Velkor.Engine.Logging;

/// <summary>Writes log lines to standard error, and raises an event for each of them.</summary>
public static class Log
{
    static readonly ConditionalWeakTable<Exception, Exception> LoggedExceptions = [];

    /// <summary>Raised for each line with its message, its stack (errors only) and its level, on the thread that logs.</summary>
    public static event Action<string, string, LogLevel>? Written;

    public static void Info(string message) => Write(message, "", LogLevel.Info);

    public static void Warning(string message) => Write(message, "", LogLevel.Warning);

    public static void Error(string message) => Write(message, Environment.StackTrace, LogLevel.Error);

    /// <summary>Logs an exception only once, even if several handlers log it.</summary>
    public static void Exception(Exception exception)
    {
        if (!LoggedExceptions.TryAdd(exception, exception)) return;
        Print($"{exception}");
        Written?.Invoke($"{exception.GetType().Name}: {exception.Message}", exception.StackTrace ?? "", LogLevel.Exception);
    }

    static void Write(string message, string stack, LogLevel level)
    {
        Print($"{level}: {message}");
        Written?.Invoke(message, stack, level);
    }

    internal static void Print(string line)
    {
        try
        {
            Console.Error.WriteLine(line);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The terminal is closed, or the lines go to a file on a full disk.
        }
    }
}
