using System.Globalization;
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Framework.Lifetime;
using Velkor.Framework.Rx;

namespace Velkor.Framework.RemoteConfig;

/// <summary>Gets the remote values once, says when they are ready, and answers with a default where there is none.</summary>
public sealed class FirebaseRemoteConfigService : BaseDisposable
{
    // In seconds. A service that hasn't started by then may never do so, and the game goes on with the defaults.
    const double LongestStart = 5;

    readonly Ctx _ctx;

    public FirebaseRemoteConfigService(Ctx ctx)
    {
        _ctx = ctx;
        var start = AddUnsafe(ctx.FirebaseInitialized.Subscribe(isInitialized =>
        {
            if (isInitialized) Initialize();
        }));
        AddUnsafe(App.Clock.Unscaled.After(LongestStart, () =>
        {
            if (ctx.FirebaseInitialized.Value) return;
            start.Dispose();
            ctx.RepositoryInitialized.Value = true;
        }));
    }

    public long GetLong(string key, long defaultValue) => Get(key, defaultValue);
    public bool GetBool(string key, bool defaultValue) => Get(key, defaultValue);
    public double GetDouble(string key, double defaultValue) => Get(key, defaultValue);
    public string GetString(string key, string defaultValue) => Get(key, defaultValue);

    /// <summary>Fetches the values and puts them into force. When they can't be fetched, the earlier ones stay.</summary>
    public async Task FetchDataAsync()
    {
        var fetch = _ctx.RemoteConfig.FetchAsync(_ctx.CacheExpiration);
        await fetch.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        if (fetch.Exception is { } failure)
        {
            Debug.LogError("FirebaseRemoteConfig: Fetch task encountered an error.");
            foreach (var error in failure.InnerExceptions) Debug.LogException(error);
        }
        if (fetch.IsCompletedSuccessfully) await _ctx.RemoteConfig.ActivateAsync();
    }

    async void Initialize()
    {
        try
        {
            await KeepOperation(FetchDataAsync());
        }
        catch (Exception error)
        {
            Debug.LogException(error);
            _ctx.ShowNoInternetConnectionScreenEvent.Notify(Initialize);
            return;
        }
        _ctx.RepositoryInitialized.Value = true;
    }

    T Get<T>(string key, T defaultValue) where T : IParsable<T> =>
        _ctx.RemoteConfig.Values.TryGetValue(key, out var text) && T.TryParse(text, CultureInfo.InvariantCulture, out var value)
            ? value
            : defaultValue;

    public readonly record struct Ctx
    {
        public required IRemoteConfig RemoteConfig { get; init; }
        public required TimeSpan CacheExpiration { get; init; }

        /// <summary>The action tries again.</summary>
        public required ReactiveEvent<Action> ShowNoInternetConnectionScreenEvent { get; init; }

        /// <summary>The outside service can be asked.</summary>
        public required ReadOnlyObservableValue<bool> FirebaseInitialized { get; init; }

        /// <summary>Set when the values can be read.</summary>
        public required ObservableValue<bool> RepositoryInitialized { get; init; }
    }
}
