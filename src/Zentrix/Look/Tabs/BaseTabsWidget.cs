namespace Velkor.Zentrix.Look.Tabs;

/// <summary>A row of buttons and a page for each; the page of the button pressed last is shown.</summary>
public abstract class BaseTabsWidget : BaseViewBehaviour
{
    readonly List<TabButton> _tabButtonsList = [];
    readonly List<TabPage> _tabPagesList = [];
    readonly ObservableCommand<TabId> _activateTabCommand = new();
    BaseTabsCtx _baseTabsCtx = null!;
    bool _isConfigured;

    /// <summary>The tab opened last.</summary>
    public TabId ActiveTabId { get; private set; } = TabId.None;

    public virtual void SetCtx(BaseTabsCtx ctx)
    {
        _baseTabsCtx = ctx;
        if (ctx.ActivateTabCommand is { } command)
            Node.Own(command.Subscribe(tabId => ActivateTab(tabId, TabActivationType.ByCodeLogic)));
        if (!_isConfigured) Configure();
        ActivateTab(ctx.ActiveTabId, TabActivationType.ByUser);
    }

    /// <summary>Takes a tab's button away. Its page stays, and is still shown if it is the open one.</summary>
    public void HideTab(TabId tabId)
    {
        foreach (var button in _tabButtonsList.Where(button => button.TabId == tabId)) button.Node.Active = false;
        _tabButtonsList.RemoveAll(button => button.TabId == tabId);
    }

    protected abstract void ConfigureTabs();

    protected void AddTabButton(TabButton button)
    {
        _tabButtonsList.Add(button);
        button.SetCtx(new() { ActivateTabCommand = _activateTabCommand });
    }

    protected void AddTabPage(TabPage page) => _tabPagesList.Add(page);

    void Configure()
    {
        _isConfigured = true;
        Node.Own(_activateTabCommand.Subscribe(tabId => ActivateTab(tabId, TabActivationType.ByUser)));
        ConfigureTabs();
    }

    void ActivateTab(TabId tabId, TabActivationType type)
    {
        if (tabId == TabId.None) return;
        ActiveTabId = tabId;
        foreach (var button in _tabButtonsList) button.SetTabState(button.TabId == tabId);
        foreach (var page in _tabPagesList) page.SetTabState(page.TabId == tabId);
        _baseTabsCtx.TabActivatedEvent?.Notify(tabId, type);
    }
}
