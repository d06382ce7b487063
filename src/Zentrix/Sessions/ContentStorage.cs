using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Sessions;

/// <summary>All that the program is furnished with: templates, settings, sounds and pictures.</summary>
public sealed class ContentStorage
{
    public ScreenViewsContent UIViews { get; init; } = new();

    public PopupViewsContent PopupViews { get; init; } = new();

    public SoundsContent Sounds { get; init; } = new();
}
