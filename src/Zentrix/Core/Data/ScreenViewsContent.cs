namespace Velkor.Zentrix.Core.Data;

/// <summary>The template of every screen, by the name of its view.</summary>
public sealed class ScreenViewsContent
{
}
