using LocalServer;
using Newtonsoft.Json;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Sessions;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Config;

public sealed class MandatoryUpdateTests : IDisposable
{
    readonly OnlineGame _game = new();
    readonly TestSession _page;
    readonly MandatoryUpdate _update;
    int _outdated;

    public MandatoryUpdateTests()
    {
        _page = new(_game);
        _update = new(_page.Services) { VersionOutdated = () => _outdated++ };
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

        if (stopsLater) _game.WaitUntil(() => _update.IsRequired);
        else _game.Advance(minutes: 4);
        Assert.Equal((stopsLater, stopsLater ? 1 : 0), (_update.IsRequired, _outdated));

        _game.Await(_update.CheckAtStartAsync());
        Assert.Equal((stopsAtStart, stopsAtStart ? 1 : 0), (_update.IsRequired, _outdated));

        if (!stopsAtStart) return;
        _page.Game.Run(1);
        _page.Tap("Update");
        Assert.Equal([_page.Services.Network.AppStoreLink], _page.Game.Device.OpenedAddresses);
    }

    [Fact]
    public void Nobody_is_stopped_during_a_game_but_right_after_it()
    {
        // The check that is running when the game begins gets a late response.
        _game.Faults.Next("config/provision", Fault.Fail);
        _game.Faults.Always("config/provision", Minimum("0", "{0}.{1}.{3}"));
        _game.Advance(minutes: 3);
        _page.Game.Run(1);
        using (_page.Services.Enter(AppState.Game)) _game.Advance(minutes: 10);
        Assert.False(_update.IsRequired);

        _game.WaitUntil(() => _update.IsRequired);
    }

    public void Dispose()
    {
        _update.Dispose();
        _page.Dispose();
        _game.Dispose();
    }

    static Fault Minimum(string soft, string hard)
    {
        var minimum = new { hard = RunningVersion.In(hard), soft = RunningVersion.In(soft) };
        return Fault.Answer(JsonConvert.SerializeObject(new { success = true, result = new { min_version = new { android = minimum, ios = minimum } } }));
    }
}
