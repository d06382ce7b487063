/*
 * Holds the templates of the popups about missing money. Each default refers to a NoMoneyTemplates
 * method rather than a built view, and an object initializer can replace one without touching the
 * others.
 */
using Velkor.Zentrix.Look.Popups;
using Velkor.Zentrix.Tournaments.NoMoney;

namespace Velkor.Zentrix.Sessions;

/// <summary>The templates of small popups.</summary>
public sealed class PopupViewsContent
{
    public Template<NoMoneyView> NoCashViewTemplate { get; init; } = NoMoneyTemplates.BuildNoCash;
    public Template<NoMoneyView> NoGemsViewTemplate { get; init; } = NoMoneyTemplates.BuildNoGems;
    public Template<OneButtonPopupView> NoMoneyComeBackLaterView { get; init; } = NoMoneyTemplates.BuildComeBackLater;
    public Template<NoMoneyPlayFreeScreenView> NoMoneyPlayFreeScreenView { get; init; } = NoMoneyTemplates.BuildPlayFree;
}
