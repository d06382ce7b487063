using Velkor.Zentrix.Look.Popups;

namespace Velkor.Zentrix.Tournaments.NoMoney;

static class NoMoneyTemplates
{
    public static NoMoneyView BuildNoCash() => Build("tokens-pile", "NoMoney.Cash");

    public static NoMoneyView BuildNoGems() => Build("gems-pile", "NoMoney.Gems");

    public static NoMoneyPlayFreeScreenView BuildPlayFree()
    {
        var (play, close) = (MainButton("NoMoney.PlayFree.Play", "play"), TextButton("Universal.NotNow"));
        return ItemPopup("ticket", "NoMoney.PlayFree.Title", Message("NoMoney.PlayFree.Message"), play, close)
            .Add(new NoMoneyPlayFreeScreenView { PlayFreeButton = play, CloseButton = close });
    }

    public static OneButtonPopupView BuildComeBackLater()
    {
        var close = MainButton("Universal.Understood");
        return ItemPopup("clock", "NoMoney.Later.Title", Message("NoMoney.Later.Message"), close).Add(new OneButtonPopupView { Button = close });
    }

    public static FreeModeLockScreenView BuildFreeModeLock()
    {
        var close = MainButton("Universal.Understood");
        return ItemPopup("clock", "NoMoney.FreeModeLock.Title", Message("NoMoney.FreeModeLock.Message"), close)
            .Add(new FreeModeLockScreenView { CloseButton = close });
    }

    static NoMoneyView Build(string item, string term)
    {
        var (goTo, close) = (MainButton($"{term}.GoTo"), TextButton("Universal.NotNow"));
        return ItemPopup(item, $"{term}.Title", Message($"{term}.Message"), goTo, close)
            .Add(new NoMoneyView { GoToButton = goTo, CloseButton = close });
    }
}
