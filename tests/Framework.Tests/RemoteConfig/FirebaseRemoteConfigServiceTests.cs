using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Framework.RemoteConfig;
using Velkor.Framework.Rx;

namespace Framework.Tests.RemoteConfig;

public sealed class FirebaseRemoteConfigServiceTests : IDisposable
{
    readonly ObservableValue<bool> _started = new();
    readonly ObservableValue<bool> _ready = new();
    readonly ReactiveEvent<Action> _showNoInternet = new();
    readonly string _file = Path.GetTempFileName();

    [Fact]
    public void Answers_from_the_file_and_with_defaults()
    {
        using var game = new Headless();
        File.WriteAllText(_file, """{ "group": "B", "count": 5, "rate": 1.5, "open": true, "odd": "x" }""");
        using var service = Create(new FileRemoteConfig(_file));
        Assert.False(_ready.Value);

        _started.Value = true;
        Assert.True(SpinWait.SpinUntil(() => { game.Frame(); return _ready.Value; }, 5000));

        Assert.Equal("B", service.GetString("group", "A"));
        Assert.Equal("A", service.GetString("other", "A"));
        Assert.Equal(5, service.GetLong("count", 1));
        Assert.Equal(1, service.GetLong("odd", 1));
        Assert.Equal(1.5, service.GetDouble("rate", 1));
        Assert.True(service.GetBool("open", false));
    }

    [Fact]
    public void Goes_on_with_the_defaults_when_the_outside_service_never_starts()
    {
        using var game = new Headless();
        using var service = Create(new FailingConfig());

        game.Run(4);
        Assert.False(_ready.Value);
        game.Run(2);
        Assert.True(_ready.Value);
    }

    [Fact]
    public void A_failed_fetch_leaves_the_defaults()
    {
        using var game = new Headless();
        _started.Value = true;
        using var service = Create(new FailingConfig { FetchFails = true });

        Assert.True(_ready.Value);
    }

    [Fact]
    public void Any_other_failure_asks_the_player_to_try_again()
    {
        using var game = new Headless();
        var config = new FailingConfig { ActivationFails = true };
        Action? retry = null;
        _showNoInternet.Subscribe(action => retry = action);
        _started.Value = true;
        using var service = Create(config);
        Assert.False(_ready.Value);

        config.ActivationFails = false;
        retry!();
        Assert.True(_ready.Value);
    }

    public void Dispose() => File.Delete(_file);

    FirebaseRemoteConfigService Create(IRemoteConfig config) => new(new()
    {
        RemoteConfig = config,
        CacheExpiration = TimeSpan.Zero,
        ShowNoInternetConnectionScreenEvent = _showNoInternet,
        FirebaseInitialized = _started,
        RepositoryInitialized = _ready,
    });

    sealed class FailingConfig : IRemoteConfig
    {
        public bool FetchFails { get; init; }
        public bool ActivationFails { get; set; }
        public IReadOnlyDictionary<string, string> Values { get; } = new Dictionary<string, string>();

        public Task FetchAsync(TimeSpan cacheExpiration) => Answer(FetchFails);
        public Task ActivateAsync() => Answer(ActivationFails);

        static Task Answer(bool fails) => fails ? Task.FromException(new IOException("no network")) : Task.CompletedTask;
    }
}
