using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Framework.Lifetime;

namespace Velkor.Framework.RemoteConfig;

/// <summary>Fetches the remote config once, and returns defaults for missing values.</summary>
public sealed class FirebaseRemoteConfigService(IRemoteConfig remoteConfig, TimeSpan cacheExpiration, IReadOnlyObservableValue<bool> isServiceReady)
    : BaseDisposable
{
    // After this timeout, the game continues with the defaults.
    const double StartTimeoutSeconds = 5;

    public string GetString(string key, string defaultValue) => remoteConfig.Values.GetValueOrDefault(key, defaultValue);

    /// <summary>Waits until the service has started, then fetches the values.</summary>
    public async Task LoadAsync()
    {
        if (await WhileAlive(StartsInTimeAsync())) await WhileAlive(FetchDataAsync());
    }

    /// <summary>Fetches and activates the values. If that fails, the previous ones stay active.</summary>
    public async Task FetchDataAsync()
    {
        var fetch = remoteConfig.FetchAsync(cacheExpiration);
        await fetch.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        if (fetch.Exception is { } errors)
        {
            Log.Error("FirebaseRemoteConfig: Fetch task encountered an error.");
            foreach (var error in errors.InnerExceptions) Log.Exception(error);
        }
        if (fetch.IsCompletedSuccessfully) await remoteConfig.ActivateAsync();
    }

    async Task<bool> StartsInTimeAsync()
    {
        var start = new TaskCompletionSource<bool>();
        using var timeout = App.Clock.Unscaled.After(StartTimeoutSeconds, () => start.TrySetResult(false));
        using var ready = isServiceReady.Subscribe(isReady =>
        {
            if (isReady) start.TrySetResult(true);
        });
        return await start.Task;
    }
}
