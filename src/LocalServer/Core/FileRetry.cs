using System.Diagnostics;

namespace LocalServer.Core;

/// <summary>Retries file operations on Windows, where backup programs and virus scanners lock files for a moment.</summary>
static class FileRetry
{
    static readonly TimeSpan Timeout = TimeSpan.FromSeconds(3);

    /// <summary>Runs the action, with retries for up to three seconds while the file is locked.</summary>
    public static void Run(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        while (true)
        {
            try
            {
                work();
                return;
            }
            catch (Exception error) when (OperatingSystem.IsWindows() && IsFileError(error) && Stopwatch.GetElapsedTime(start) < Timeout)
            {
                Thread.Sleep(20);
            }
        }
    }

    static bool IsFileError(Exception error) =>
        error is IOException or UnauthorizedAccessException || Database.DescribeWriteError(error) is not null;
}
