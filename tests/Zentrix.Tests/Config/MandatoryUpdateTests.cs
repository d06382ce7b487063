using LocalServer;
using Newtonsoft.Json;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Sessions;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Config;

public sealed class MandatoryUpdateTests : IDisposable
{
    readonly OnlineGame _online = new();
    readonly TestSession _test;
    readonly MandatoryUpdate _update;
    int _outdated;

    public MandatoryUpdateTests()
    {
        _test = new(_online);
        _update = new(_test.Services) { VersionOutdated = () => _outdated++ };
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
        _online.Faults.Always("config/provision", Minimum(soft, hard));

        if (stopsLater) _online.WaitUntil(() => _update.IsRequired);
        else _online.Advance(minutes: 4);
        Assert.Equal((stopsLater, stopsLater ? 1 : 0), (_update.IsRequired, _outdated));

        _online.Await(_update.CheckAtStartAsync());
        Assert.Equal((stopsAtStart, stopsAtStart ? 1 : 0), (_update.IsRequired, _outdated));

        if (!stopsAtStart) return;
        _test.Game.Run(1);
        _test.Tap("Update");
        Assert.Equal([_test.Services.Network.AppStoreLink], _test.Game.Device.OpenedUrls);
    }

    [Fact]
    public void A_mandatory_update_never_interrupts_a_game_but_follows_right_after_it()
    {
        // The check that is running when the game begins gets a late response.
        _online.Faults.Next("config/provision", Fault.Fail);
        _online.Faults.Always("config/provision", Minimum("0", "{0}.{1}.{3}"));
        _online.Advance(minutes: 3);
        _test.Game.Run(1);
        using (_test.Services.Enter(AppState.Game)) _online.Advance(minutes: 10);
        Assert.False(_update.IsRequired);

        _online.WaitUntil(() => _update.IsRequired);
    }

    public void Dispose()
    {
        _update.Dispose();
        _test.Dispose();
        _online.Dispose();
    }

    static Fault Minimum(string soft, string hard)
    {
        var minimum = new { hard = RunningVersion.In(hard), soft = RunningVersion.In(soft) };
        return Fault.Respond(JsonConvert.SerializeObject(new { success = true, result = new { min_version = new { android = minimum, ios = minimum } } }));
    }
}
