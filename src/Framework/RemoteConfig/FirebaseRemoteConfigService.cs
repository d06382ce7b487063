using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Framework.Lifetime;

namespace Velkor.Framework.RemoteConfig;

/// <summary>Gets the remote values once, and answers with a default where there is none.</summary>
public sealed class FirebaseRemoteConfigService(IRemoteConfig remoteConfig, TimeSpan cacheExpiration, ReadOnlyObservableValue<bool> isServiceReady)
    : BaseDisposable
{
    // In seconds. A service that hasn't started by then may never do so, and the game goes on with the defaults.
    const double LongestStart = 5;

    public string GetString(string key, string defaultValue) => remoteConfig.Values.GetValueOrDefault(key, defaultValue);

    /// <summary>Ends when the values can be read.</summary>
    public async Task LoadAsync()
    {
        if (await Keep(StartsInTimeAsync())) await Keep(FetchDataAsync());
    }

    /// <summary>Fetches the values and puts them into force. When they can't be fetched, the earlier ones stay.</summary>
    public async Task FetchDataAsync()
    {
        var fetch = remoteConfig.FetchAsync(cacheExpiration);
        await fetch.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        if (fetch.Exception is { } failure)
        {
            Log.Error("FirebaseRemoteConfig: Fetch task encountered an error.");
            foreach (var error in failure.InnerExceptions) Log.Exception(error);
        }
        if (fetch.IsCompletedSuccessfully) await remoteConfig.ActivateAsync();
    }

    async Task<bool> StartsInTimeAsync()
    {
        var start = new TaskCompletionSource<bool>();
        using var timeout = App.Clock.Unscaled.After(LongestStart, () => start.TrySetResult(false));
        using var ready = isServiceReady.Subscribe(isReady =>
        {
            if (isReady) start.TrySetResult(true);
        });
        return await start.Task;
    }
}
