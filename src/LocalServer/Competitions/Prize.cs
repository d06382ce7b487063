using LocalServer.Core;
using LocalServer.Money;

namespace LocalServer.Competitions;

/// <summary>The prize for all places up to <paramref name="LastPlace"/> that no earlier prize covers.</summary>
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
