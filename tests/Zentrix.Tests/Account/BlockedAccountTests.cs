using LocalServer;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Sessions;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Account;

public sealed class BlockedAccountTests : IDisposable
{
    readonly OnlineGame _online = new();
    readonly TestSession _test;

    public BlockedAccountTests()
    {
        _test = new(_online);
        _online.Faults.Always("profile/get-status", Fault.Respond("""{"success": true, "result": {"code": "banned"}}"""));
    }

    int ScreenCount => _test.Root.FindAll<BlockedAccountScreen>().Count();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_blocked_player_is_informed_once_and_never_during_a_game(bool isPlaying)
    {
        using var blocked = new BlockedAccount(_test.Session);
        _online.Advance(minutes: 4);
        Assert.Equal(0, ScreenCount);

        if (isPlaying)
        {
            using var game = _test.Services.Enter(AppState.Game);
            _online.Advance(minutes: 3);
            Assert.Equal(0, ScreenCount);
        }
        _online.WaitUntil(() => ScreenCount == 1);
        _online.Advance(minutes: 6);
        Assert.Equal(1, ScreenCount);
    }

    [Fact]
    public void Disposing_the_check_for_blocked_accounts_stops_it()
    {
        using (new BlockedAccount(_test.Session))
        {
            _test.Services.Enter(AppState.Game).Dispose();
        }
        _online.Advance(minutes: 6);
        Assert.Equal(0, ScreenCount);
    }

    public void Dispose()
    {
        _test.Dispose();
        _online.Dispose();
    }
}
