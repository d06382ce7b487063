using LocalServer.Core;
using LocalServer.Money;

namespace LocalServer.Competitions;

/// <summary>What each place wins, from the one after the previous prize's last down to <paramref name="LastPlace"/>.</summary>
sealed record Prize(int LastPlace, long Cents = 0, long Gems = 0, int Medals = 0)
{
    static readonly Prize None = new(int.MaxValue);

    public static Prize Of(int place, Prize[] prizes) => prizes.FirstOrDefault(prize => place <= prize.LastPlace, None);

    public static void Pay(Call call, long cents, long gems, string reason, string subject)
    {
        Wallet.Give(call, Currency.Cash, cents, reason, subject);
        Wallet.Give(call, Currency.Gems, gems, reason, subject);
    }
}
