using LocalServer;
using Velkor.Engine.Reactive;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Account;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Account;

public sealed class BlockedAccountTests
{
    [Fact]
    public void A_player_is_told_while_the_server_may_be_polled_and_never_after_leaving()
    {
        using var game = new OnlineGame();
        game.Faults.Always("profile/get-status", Fault.Answer("""{"success": true, "result": {"code": "banned"}}"""));
        var mayPoll = new ObservableValue<bool>(true);
        var show = new ReactiveTrigger();
        var shown = 0;
        show.Subscribe(() => shown++);
        var blocked = new BlockedAccountPm(new()
        {
            profileData = new()
            {
                avatarImage = new(),
                firstSessionProcessed = new(),
                BalanceData = null!,
                notificationsDisabled = new(),
                hapticsDisabled = new(),
                soundsDisabled = new(),
            },
            profileApiClient = new(new() { ApiUrl = game.Url }, game.SignUp()),
            applicationUpdateState = mayPoll,
            showBlockedAccountScreenTrigger = show,
        });

        game.Pass(minutes: 4);
        Assert.Equal(0, shown);
        game.Until(() => shown == 1);

        mayPoll.Value = false;
        game.Pass(minutes: 3);
        Assert.Equal(1, shown);
        mayPoll.Value = true;
        game.Until(() => shown == 2);

        mayPoll.Value = false;
        mayPoll.Value = true;
        blocked.Dispose();
        game.Pass(minutes: 6);
        Assert.Equal(2, shown);
    }
}
