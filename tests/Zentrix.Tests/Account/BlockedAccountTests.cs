using LocalServer;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Sessions;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Account;

public sealed class BlockedAccountTests : IDisposable
{
    readonly OnlineGame _game = new();
    readonly TestSession _page;

    public BlockedAccountTests()
    {
        _page = new(_game);
        _game.Faults.Always("profile/get-status", Fault.Answer("""{"success": true, "result": {"code": "banned"}}"""));
    }

    int Screens => _page.Root.FindAll<BlockedAccountScreen>().Count();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_blocked_player_is_informed_once_and_never_during_a_game(bool plays)
    {
        using var blocked = new BlockedAccount(_page.Session);
        _game.Advance(minutes: 4);
        Assert.Equal(0, Screens);

        if (plays)
        {
            using var game = _page.Services.Enter(AppState.Game);
            _game.Advance(minutes: 3);
            Assert.Equal(0, Screens);
        }
        _game.WaitUntil(() => Screens == 1);
        _game.Advance(minutes: 6);
        Assert.Equal(1, Screens);
    }

    [Fact]
    public void Disposing_the_check_for_blocked_accounts_stops_it()
    {
        using (new BlockedAccount(_page.Session))
        {
            _page.Services.Enter(AppState.Game).Dispose();
        }
        _game.Advance(minutes: 6);
        Assert.Equal(0, Screens);
    }

    public void Dispose()
    {
        _page.Dispose();
        _game.Dispose();
    }
}
