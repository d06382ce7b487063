using LocalServer;
using Newtonsoft.Json;
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Config;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Config;

public sealed class MandatoryUpdateTests : IDisposable
{
    readonly OnlineGame _game = new();
    readonly GalleryPage _page;
    readonly ObservableValue<ProvisionConfiguration?> _configuration = new();
    readonly ObservableValue<bool> _updateOverTime = new(true);
    readonly ObservableValue<bool> _checksAllowed = new();
    readonly ReactiveEvent<Action<bool>?> _update = new();
    readonly ReactiveEvent<Action<bool>?> _check = new();
    readonly ProvisionConfigPm _provision;
    readonly MandatoryUpdateEntity _mandatoryUpdate;
    int _outdated;
    int _updates;

    public MandatoryUpdateTests()
    {
        _page = new(_game);
        _configuration.SubscribeToChanges(_ => _updates++);
        _provision = new(new()
        {
            provisionConfiguration = _configuration,
            updateProvisionConfigTrigger = _update,
            updateOverTime = _updateOverTime,
            provisionApiClient = new(_game.Url),
        });
        var outdated = new ReactiveTrigger();
        outdated.Subscribe(() => _outdated++);
        _mandatoryUpdate = new(new()
        {
            mandatoryUpdateScreenView = _page.UiBuilderCtx.ContentStorage.UIViews.MandatoryUpdateScreenView,
            provisionConfiguration = _configuration,
            requestMandatoryUpdateCheck = _check,
            continuousUpdateCheckAllowed = _checksAllowed,
            onVersionOutdated = outdated,
            androidStoreLink = "android",
            iosStoreLink = "ios",
            UiBuilderCtx = _page.UiBuilderCtx,
        });
    }

    [Theory]
    [InlineData("{0}.{1}.{2}", "{0}.{1}.{2}", false, false)]
    [InlineData("{0}.{1}.{3}", "{0}.{1}.{2}", true, false)]
    [InlineData("0", "{0}.{1}.{3}", true, true)]
    [InlineData("0", "v{0},{1}/{3}-beta", true, true)]
    [InlineData("0", "{0}.{1}..{3}", false, false)]
    [InlineData("0", "{0}.{1}.{2} (45)", true, true)]
    [InlineData("soon", "{0}.{1}.99999999999", false, false)]
    public void An_outdated_version_leads_to_the_store(string soft, string hard, bool stopsAtStart, bool stopsLater)
    {
        _game.Faults.Always("config/provision", Minimum(soft, hard));

        Assert.True(Ask(_update));
        Assert.Equal(stopsAtStart, Ask(_check));
        Assert.Equal(stopsAtStart ? 1 : 0, _outdated);

        _checksAllowed.Value = true;
        _outdated = 0;
        Ask(_update);
        Assert.Equal(stopsLater ? 1 : 0, _outdated);

        if (!stopsAtStart) return;
        _page.Game.Run(1);
        _page.Tap("Update");
        Assert.Equal(["ios"], _page.Game.Device.OpenedAddresses);
    }

    [Fact]
    public void A_start_without_a_configuration_is_checked_when_it_comes()
    {
        _game.Faults.Next("config/provision", Fault.Answer("{}"));
        Assert.False(Ask(_update));
        Assert.False(Ask(_check));

        _checksAllowed.Value = true;
        _game.Faults.Next("config/provision", Minimum(soft: "{0}.{1}.{3}", hard: "0"));
        Ask(_update);
        Assert.Equal(1, _outdated);
    }

    [Fact]
    public void The_configuration_is_fetched_every_three_minutes_except_during_a_game()
    {
        Assert.True(Ask(_update));
        var known = _configuration.Value;

        _update.Notify(null);
        Assert.True(Ask(_update));
        AwaitUpdates(2);

        _game.Faults.Next("config/provision", Fault.Answer("{}"));
        Assert.False(Ask(_update));
        Assert.Equal(known, _configuration.Value);

        Pass(minutes: 3);
        AwaitUpdates(3);

        _updateOverTime.Value = false;
        Pass(minutes: 10);
        _updateOverTime.Value = true;
        AwaitUpdates(4);
        Pass(minutes: 2.9);
        Assert.Equal(4, _updates);
    }

    public void Dispose()
    {
        _mandatoryUpdate.Dispose();
        _provision.Dispose();
        _page.Dispose();
        _game.Dispose();
    }

    static Fault Minimum(string soft, string hard)
    {
        var any = new { hard = "0", soft = "0" };
        var ios = new { hard = RunningVersion.In(hard), soft = RunningVersion.In(soft) };
        return Fault.Answer(JsonConvert.SerializeObject(new { success = true, result = new { min_version = new { android = any, ios } } }));
    }

    bool Ask(ReactiveEvent<Action<bool>?> question)
    {
        var answer = new TaskCompletionSource<bool>();
        question.Notify(answer.SetResult);
        return _game.Await(answer.Task);
    }

    void AwaitUpdates(int count)
    {
        var reached = new TaskCompletionSource();
        using var counting = _configuration.Subscribe(_ =>
        {
            if (_updates == count) reached.TrySetResult();
        });
        _game.Await(reached.Task);
    }

    // The server gets the time to answer what should not have been asked.
    void Pass(double minutes)
    {
        for (var second = 0; second < minutes * 60; second++)
        {
            _game.Game.Time.Advance(1);
            _game.Game.Frame();
            Thread.Sleep(1);
        }
    }
}
