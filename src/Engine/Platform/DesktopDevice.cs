using System.ComponentModel;
using System.Runtime.InteropServices;
using Velkor.Engine.Logging;
using static SDL.SDL3;

namespace Velkor.Engine.Platform;

/// <summary>The player's own computer.</summary>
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

    // On Linux, only xdg-open reports, after a while, whether a program could open the address.
    public override async void OpenUrl(string address)
    {
        try
        {
#pragma warning disable RS0030
            using var opener = System.Diagnostics.Process.Start("xdg-open", [address]);
#pragma warning restore RS0030
            await opener.WaitForExitAsync();
            if (opener.ExitCode is NoProgram or Failed) ReportFailedUrl(address);
        }
        catch (Win32Exception)
        {
            if (!SDL_OpenURL(address)) ReportFailedUrl(address);
        }
    }
}
