/*
 * Links each tab button to its page; None opens nothing.
 */
namespace Velkor.Zentrix.Look.Tabs;

public enum TabId
{
    None = -1,
    PaypalMethodTab = 0,
    PixMethodTab = 1,
    DepositTab = 2,
    WithdrawTab = 3,
}
