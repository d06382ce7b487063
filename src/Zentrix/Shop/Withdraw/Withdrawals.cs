using Velkor.Zentrix.Account;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Location;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Sessions.Analytics;
using Velkor.Zentrix.Sessions.Storage;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>Leads the player to their money: who they are, where they are, how old, and where it should go.</summary>
public sealed class Withdrawals(
    Session session, Configuration configuration, LocationGate location, NotificationPermission notifications, PlayerProfile profile) : BaseDisposable
{
    const string AgeConfirmedSave = "AgeConfirmed";

    /// <summary>Lets a player without a confirmed e-mail address get one. False: they still have none.</summary>
    public required Func<Task<bool>> ConfirmEmailAsync { get; init; }

    /// <summary>The smallest payout.</summary>
    public decimal MinAmount => (decimal)(configuration.Misc?.Withdraw.MinAmount ?? 0);

    internal Payouts Payouts { get; } = new(session, profile);

    /// <summary>What the player has told while the program runs.</summary>
    internal Dictionary<WithdrawMethod, PayoutAccount> Accounts { get; } = [];

    internal IReadOnlyList<WithdrawMethod> Methods { get; } =
        [.. (configuration.Global.Value?.PaymentMethods ?? []).Select(Read).Where(method => method != WithdrawMethod.None).Distinct()];

    public async Task StartAsync()
    {
        if (!session.Player.EmailValidated.Value && !await Keep(ConfirmEmailAsync())) return;
        if (!await IsAllowedHereAsync() || !await IsGrownUpAsync()) return;
        while (await Keep(session.Open(new WithdrawMethodScreen(Methods)).Answer) is { } method)
        {
            // Whoever leaves the form chooses again.
            if (!Accounts.ContainsKey(method) && !await EditAsync(method)) continue;
            session.Open(new WithdrawSummaryScreen(session, this, method));
            return;
        }
    }

    /// <summary>False when the player leaves things as they are.</summary>
    internal async Task<bool> EditAsync(WithdrawMethod method)
    {
        var known = Accounts.GetValueOrDefault(method);
        var account = await Keep(method == WithdrawMethod.Pix
            ? session.Open(new PixAccountInfoScreen(known as PixAccount, session.Player.Email.Value ?? "")).Answer
            : session.Open(new PaypalAccountInfoScreen(known as PaypalAccount)).Answer);
        if (account is null) return false;
        Accounts[method] = account;
        return true;
    }

    async Task<bool> IsAllowedHereAsync()
    {
        using var waiting = session.ShowWaiting();
        return await Keep(location.IsAllowedAsync("open_withdraw_screen"));
    }

    /// <summary>Asks only once.</summary>
    async Task<bool> IsGrownUpAsync()
    {
        DeviceFlags.Move(AgeConfirmedSave, session.LocalStorage);
        var isConfirmed = session.LocalStorage.Load(AgeConfirmedSave, false)
            || await Keep(session.Open(new AgeRequestScreen(notifications, session.Pages)).Answer);
        if (isConfirmed) session.LocalStorage.Save(AgeConfirmedSave, true);
        return isConfirmed;
    }

    static WithdrawMethod Read(string method) =>
        method.Contains("paypal", StringComparison.OrdinalIgnoreCase) ? WithdrawMethod.PayPal
        : method.Contains("pix", StringComparison.OrdinalIgnoreCase) ? WithdrawMethod.Pix
        : WithdrawMethod.None;
}
