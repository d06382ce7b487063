using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Engine.Reactive;
using Velkor.Framework.Rx;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Look.Tabs;
using static Velkor.Engine.Build;
using static Velkor.Zentrix.Look.Kit;

namespace Zentrix.Tests.Look;

public sealed class TabsTests
{
    [Fact]
    public void Tabs_show_the_page_pressed_last_and_say_who_opened_it()
    {
        using var page = new TestSession();
        var opened = new List<(TabId, TabActivationType)>();
        var ctx = new DynamicTabsWidget.Ctx
        {
            TabIds = [TabId.PixMethodTab, TabId.PaypalMethodTab],
            ActiveTabId = TabId.PaypalMethodTab,
            ActivateTabCommand = new(),
            TabActivatedEvent = new(),
        };
        ctx.TabActivatedEvent.Subscribe((tabId, type) => opened.Add((tabId, type)));
        var (buttons, pages) = (Row().Grow(), Stack().Height(600));
        var tabs = Column(buttons, pages).Fill().Add(new DynamicTabsWidget
        {
            TabButtonsContainer = buttons,
            TabPagesContainer = pages,
            TabButtonPrefabs = ctx.TabIds.ToDictionary(id => id, id => (Template<TabButton>)(() => CreateButton(id))),
            TabPagePrefabs = ctx.TabIds.ToDictionary(id => id, id => (Template<TabPage>)(() => Stack().Add(new TabPage { TabId = id }))),
        });
        page.Show(tabs);

        tabs.SetCtx(ctx);
        page.Game.Run(0.1);
        page.Tap("PixMethodTab");
        ctx.ActivateTabCommand.Execute(TabId.PaypalMethodTab);
        ctx.ActivateTabCommand.Execute(TabId.None);

        Assert.Equal(
            [
                (TabId.PaypalMethodTab, TabActivationType.ByUser),
                (TabId.PixMethodTab, TabActivationType.ByUser),
                (TabId.PaypalMethodTab, TabActivationType.ByCodeLogic),
            ],
            opened);
        Assert.Equal([false, true], pages.Children.Select(node => node.Active));

        tabs.HideTab(TabId.PaypalMethodTab);
        Assert.Equal([true, false], buttons.Children.Select(node => node.Active));
        Assert.Equal(TabId.PaypalMethodTab, tabs.ActiveTabId);
    }

    static TabButton CreateButton(TabId id)
    {
        var label = Label(id.ToString(), Velkor.Zentrix.Look.Styles.Button);
        return label.Node.Add(new TabButton
        {
            TabId = id,
            ActivateButton = Button(label),
            TabStates = new StatesSwitcher { StatesList = [] },
        });
    }
}
