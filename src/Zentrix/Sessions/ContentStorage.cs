namespace Velkor.Zentrix.Sessions;

/// <summary>All that the program is furnished with: templates.</summary>
public sealed class ContentStorage
{
    public ScreenViewsContent UIViews { get; init; } = new();
}
