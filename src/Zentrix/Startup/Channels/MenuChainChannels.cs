namespace Velkor.Zentrix.Startup.Channels;

/// <summary>The steps of the menu screen chain: each is asked for, and answers when the next one may come.</summary>
public sealed class MenuChainChannels : IDisposable
{
    /// <summary>True while a feature holds the chain back.</summary>
    public ObservableValue<bool> screensExecutionOrderBlockState { get; } = new();

    public ObservableCommand tryStartScreensExecutionOrderCommand { get; } = new();

    public ReactiveTrigger tryToShowActivitiesResult { get; } = new();
    public ReactiveTrigger activitiesResultsShown { get; } = new();

    public ReactiveTrigger tryShowRateUsTrigger { get; } = new();

    public void Dispose() => OwnMembers.Dispose(this);
}
