namespace Velkor.Zentrix.Core.Config;

/// <summary>Keeps the provision configuration up to date. One that can't be fetched leaves the last one in force.</summary>
public sealed class ProvisionConfigPm : BaseDisposable
{
    readonly Ctx _ctx;
    bool _configUpdateOperationAwait;

    public readonly record struct Ctx
    {
        /// <summary>Empty until the first fetch.</summary>
        public required ObservableValue<ProvisionConfiguration?> provisionConfiguration { get; init; }

        /// <summary>The callback learns whether the server answered; while an update is under way already it hears yes at once.</summary>
        public required IReadOnlyReactiveEvent<Action<bool>?> updateProvisionConfigTrigger { get; init; }

        public required ReadOnlyObservableValue<bool> updateOverTime { get; init; }
        public required ProvisionApiClient provisionApiClient { get; init; }
    }

    public ProvisionConfigPm(Ctx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.updateProvisionConfigTrigger.Subscribe(async callback =>
        {
            var isUpdated = await KeepOperation(UpdateAsync());
            callback?.Invoke(isUpdated);
        }));
        AddUnsafe(new ConfigUpdateTimer(ctx.updateOverTime, UpdateAsync));
    }

    async Task<bool> UpdateAsync()
    {
        if (_configUpdateOperationAwait) return true;
        _configUpdateOperationAwait = true;
        try
        {
            var response = await KeepOperation(_ctx.provisionApiClient.GetConfigurationAsync());
            _ctx.provisionConfiguration.SetAndNotify(new(Read(response.minVersion.android), Read(response.minVersion.ios)));
            return true;
        }
        catch (Exception error)
        {
            Debug.LogException(error);
            return false;
        }
        finally
        {
            _configUpdateOperationAwait = false;
        }
    }

    static PlatformConfiguration Read(ProvisionConfigPlatformResponse platform) => new(platform.soft, platform.hard);
}
