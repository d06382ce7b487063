namespace Velkor.Zentrix.Analytics;

public enum WithdrawMethod
{
    None = -1,
    PayPal = 0,
    Pix = 1,
}
