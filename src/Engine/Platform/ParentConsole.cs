using System.Runtime.InteropServices;
using SDL;
using Velkor.Engine.Logging;
using static SDL.SDL3;

namespace Velkor.Engine.Platform;

/// <summary>
/// The terminal that started the program. On Windows the program must attach to it, and after a double click there is none.
/// </summary>
public static class ParentConsole
{
    const int Parent = -1;
    const int NoConsole = 6;

    static bool _isMissing;

    /// <summary>Call this before anything is written to the console.</summary>
    public static void Connect() =>
        _isMissing = OperatingSystem.IsWindows() && !AttachConsole(Parent) && Marshal.GetLastPInvokeError() == NoConsole;

    /// <summary>Reports a fatal error, in a message box if there is no console.</summary>
    public static unsafe void Fail(string title, string message)
    {
        Log.Print(message);
        if (_isMissing) SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, message, null);
    }

    [DllImport("kernel32", SetLastError = true)]
    static extern bool AttachConsole(int process);
}
