using System.Diagnostics;

namespace LocalServer.Core;

/// <summary>Windows lets nobody write to or move a file that a backup or a virus scanner holds, which they do for a moment.</summary>
static class Patience
{
    static readonly TimeSpan Longest = TimeSpan.FromSeconds(3);

    /// <summary>Does the work, again and again while a file may be held.</summary>
    public static void Try(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        while (true)
        {
            try
            {
                work();
                return;
            }
            catch (Exception fault) when (OperatingSystem.IsWindows() && IsOfFiles(fault) && Stopwatch.GetElapsedTime(start) < Longest)
            {
                Thread.Sleep(20);
            }
        }
    }

    static bool IsOfFiles(Exception fault) =>
        fault is IOException or UnauthorizedAccessException || Database.WhyUnwritable(fault) is not null;
}
