/*
 * Turns a press into a command that carries the button's TabId; BaseTabsWidget answers it by
 * calling SetTabState on its buttons.
 */
using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Look.Tabs;

public sealed class TabButton : BaseViewBehaviour
{
    /// <summary>First the look at rest, then that of the open tab.</summary>
    public required StatesSwitcher TabStates { get; init; }
    public required Button ActivateButton { get; init; }
    public required TabId TabId { get; init; }

    public readonly record struct Ctx
    {
        public required ObservableCommand<TabId> ActivateTabCommand { get; init; }
    }

    /// <summary>
    /// Adds a handler on each call, so BaseTabsWidget calls it once, when the button is added.
    /// </summary>
    public void SetCtx(Ctx ctx) => ActivateButton.Clicked += () => ctx.ActivateTabCommand.Execute(TabId);

    public void SetTabState(bool isActive) => TabStates.SwitchTo(isActive ? 1 : 0);
}
