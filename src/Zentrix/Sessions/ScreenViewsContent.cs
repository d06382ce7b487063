using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Menu.AppBar;

namespace Velkor.Zentrix.Sessions;

/// <summary>The template of every screen, by the name of its view.</summary>
public sealed class ScreenViewsContent
{
    public Template<AppBarScreenView> AppBarScreenView { get; init; } = AppBarScreenTemplate.Build;
    public Template<MainMenuScreenView> MainMenuScreenView { get; init; } = MainMenuScreenTemplate.Build;
}
