using System.ComponentModel;
using System.Runtime.InteropServices;
using Velkor.Engine.Logging;
using static SDL.SDL3;

namespace Velkor.Engine.Platform;

/// <summary>The player's computer: its clipboard, language and programs.</summary>
public sealed class DesktopDevice : Device
{
    // Exit codes of xdg-open.
    const int NoProgram = 3;
    const int Failed = 4;

    public unsafe DesktopDevice()
    {
        using var locales = SDL_GetPreferredLocales();
        if (locales is { Count: > 0 }) Language = Marshal.PtrToStringUTF8((nint)locales[0].language)!;
    }

    public override string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set
        {
            if (!SDL_SetClipboardText(value)) Log.Warning($"Nothing was copied: {SDL_GetError()}");
        }
    }

    // On Linux, only xdg-open reports whether a program could open the URL.
    public override async void OpenUrl(string url)
    {
        try
        {
#pragma warning disable RS0030
            using var opener = System.Diagnostics.Process.Start("xdg-open", [url]);
#pragma warning restore RS0030
            await opener.WaitForExitAsync();
            if (opener.ExitCode is NoProgram or Failed) ReportFailedUrl(url);
        }
        catch (Win32Exception)
        {
            if (!SDL_OpenURL(url)) ReportFailedUrl(url);
        }
    }
}
