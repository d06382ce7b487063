using Velkor.Engine.Logging;
using static SDL.SDL3;

namespace Velkor.Engine.Platform;

/// <summary>The player's own computer.</summary>
public sealed class DesktopDevice : Device
{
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
