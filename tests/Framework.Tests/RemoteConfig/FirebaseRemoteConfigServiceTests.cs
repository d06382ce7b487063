/*
 * Tests the loading of remote settings, which waits for an external service to start, then fetches
 * and activates the values. The observable _started stands for that start; Create passes it to the
 * service, and the tests set it before loading, during loading or not at all. One test reads a
 * real temporary file, the others use FailingConfig, whose tasks have already ended, so that no
 * thread timing is involved.
 */
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Framework.RemoteConfig;

namespace Framework.Tests.RemoteConfig;

public sealed class FirebaseRemoteConfigServiceTests : IDisposable
{
    readonly ObservableValue<bool> _started = new();
    /// <summary>
    /// GetTempFileName creates the file on disk. Each test case has its own instance and so its own
    /// file, which Dispose deletes.
    /// </summary>
    readonly string _file = Path.GetTempFileName();

    [Fact]
    public void Values_come_from_the_file_and_missing_ones_from_the_defaults()
    {
        using var game = new Headless();
        File.WriteAllText(_file, """{ "group": "B" }""");
        using var service = Create(new FileRemoteConfig(_file));
        var load = service.LoadAsync();
        Assert.False(load.IsCompleted);

        _started.Value = true;
        // Reading the file may end on another thread, so frames are run until the load is complete
        // or five seconds have passed.
        Assert.True(SpinWait.SpinUntil(() => { game.Frame(); return load.IsCompletedSuccessfully; }, 5000));

        Assert.Equal("B", service.GetString("group", "A"));
        Assert.Equal("A", service.GetString("other", "A"));
    }

    [Fact]
    public void Loading_times_out_if_the_external_service_never_starts()
    {
        using var game = new Headless();
        // With both flags false this config succeeds, so the missing start is all that holds the
        // load back.
        using var service = Create(new FailingConfig());
        var load = service.LoadAsync();

        // The load is pending after 4 seconds and done after 6, so the limit lies between. A
        // timeout counts as success, and callers go on with their defaults.
        game.Run(4);
        Assert.False(load.IsCompleted);
        game.Run(2);
        Assert.True(load.IsCompletedSuccessfully);
    }

    /// <summary>
    /// After a failed fetch there may still be values to activate, so loading goes on; a failed
    /// activation ends it without success.
    /// </summary>
    [Theory]
    [InlineData(true, false, true)]
    [InlineData(false, true, false)]
    public void Loading_tolerates_a_failed_fetch_but_not_a_failed_activation(bool fetchFails, bool activationFails, bool isLoaded)
    {
        using var game = new Headless();
        _started.Value = true;
        using var service = Create(new FailingConfig { FetchFails = fetchFails, ActivationFails = activationFails });

        // With the service started and the config's tasks already ended, a tolerated failure
        // completes the load without a single frame.
        Assert.Equal(isLoaded, service.LoadAsync().IsCompletedSuccessfully);
    }

    public void Dispose() => File.Delete(_file);

    FirebaseRemoteConfigService Create(IRemoteConfig config) => new(config, TimeSpan.Zero, _started);

    sealed class FailingConfig : IRemoteConfig
    {
        public bool FetchFails { get; init; }
        public bool ActivationFails { get; init; }
        public IReadOnlyDictionary<string, string> Values { get; } = new Dictionary<string, string>();

        public Task FetchAsync(TimeSpan cacheExpiration) => Outcome(FetchFails);
        public Task ActivateAsync() => Outcome(ActivationFails);

        static Task Outcome(bool fails) => fails ? Task.FromException(new IOException("no network")) : Task.CompletedTask;
    }
}
