using System.Runtime.InteropServices;
using Velkor.Engine.Logging;
using static SDL.SDL3;

namespace Velkor.Engine.Platform;

/// <summary>The player's own computer.</summary>
public sealed unsafe class DesktopDevice : Device
{
    public DesktopDevice()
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

    public override void OpenAddress(string address)
    {
        if (!SDL_OpenURL(address)) Log.Warning($"{address} can't be opened: {SDL_GetError()}");
    }
}
