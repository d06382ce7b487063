namespace Velkor.Zentrix.Look.Tabs;

/// <summary>What tabs share with their owner.</summary>
public class BaseTabsCtx
{
    /// <summary>The tab that is open from the start.</summary>
    public required TabId ActiveTabId { get; init; }

    /// <summary>Lets the program open a tab.</summary>
    public ObservableCommand<TabId>? ActivateTabCommand { get; init; }

    /// <summary>Told after each opening, also when the tab was open already.</summary>
    public ReactiveEvent<TabId, TabActivationType>? TabActivatedEvent { get; init; }
}
