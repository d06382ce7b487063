using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Velkor.Engine.Platform;

/// <summary>
/// Detects a system shutdown that kills the process right after the notice: Windows sends WM_ENDSESSION, and on Linux the connection to the
/// X server is lost.
/// </summary>
static unsafe class SystemShutdown
{
    const uint EndSession = 0x16;
    const int WindowProcedure = -4;

    static nint _procedure;

    public static void Watch(SDL_Window* window)
    {
        if (SDL_GetCurrentVideoDriver() == "x11") XSetIOErrorHandler(&OnServerLost);
        if (!OperatingSystem.IsWindows()) return;
        var handle = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0);
        _procedure = SetWindowLongPtrW(handle, WindowProcedure, &OnMessage);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int OnServerLost(nint display)
    {
        Guard.Run(() => App.Lifecycle.EndAtOnce());
        return 0;
    }

    [UnmanagedCallersOnly]
    static nint OnMessage(nint window, uint message, nint isCertain, nint reason)
    {
        if (message == EndSession && isCertain != 0) Guard.Run(() => App.Lifecycle.EndAtOnce());
        return CallWindowProcW(_procedure, window, message, isCertain, reason);
    }

    [DllImport("libX11.so.6")]
    static extern nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    [DllImport("user32")]
    static extern nint SetWindowLongPtrW(nint window, int index, delegate* unmanaged<nint, uint, nint, nint, nint> value);

    [DllImport("user32")]
    static extern nint CallWindowProcW(nint procedure, nint window, uint message, nint first, nint second);
}
