using Velkor.Zentrix.Account;
using Velkor.Zentrix.Analytics;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Location;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Storage;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>The withdrawal flow: checks the email address, location and age, then asks for the method and account.</summary>
public sealed class Withdrawals(
    Session session, Configuration configuration, LocationGate location, NotificationPermission notifications, PlayerProfile profile) : BaseDisposable
{
    const string AgeConfirmedSave = "AgeConfirmed";

    /// <summary>Asks the player to confirm an email address. Returns false if they don't.</summary>
    public required Func<Task<bool>> ConfirmEmailAsync { get; init; }

    /// <summary>The smallest withdrawal.</summary>
    public decimal MinAmount => (decimal)(configuration.Misc?.Withdraw.MinAmount ?? 0);

    internal WithdrawRequests Requests { get; } = new(session, profile);

    /// <summary>Accounts that the player has entered. Kept in memory only.</summary>
    internal Dictionary<WithdrawMethod, WithdrawAccount> Accounts { get; } = [];

    internal IReadOnlyList<WithdrawMethod> Methods { get; } =
        [.. (configuration.Global.Value?.PaymentMethods ?? []).Select(Read).Where(method => method != WithdrawMethod.None).Distinct()];

    public async Task StartAsync()
    {
        if (!session.Player.IsEmailConfirmed.Value && !await WhileAlive(ConfirmEmailAsync())) return;
        if (!await IsAllowedHereAsync() || !await ConfirmAgeAsync()) return;
        while (await WhileAlive(session.Open(new WithdrawMethodScreen(Methods)).Answer) is { } method)
        {
            // Closing the form leads back to the choice of the method.
            if (!Accounts.ContainsKey(method) && !await EditAsync(method)) continue;
            session.Open(new WithdrawSummaryScreen(session, this, method));
            return;
        }
    }

    /// <summary>Asks for the account details of a method. Returns false if the player cancels.</summary>
    internal async Task<bool> EditAsync(WithdrawMethod method)
    {
        var current = Accounts.GetValueOrDefault(method);
        var account = await WhileAlive(method == WithdrawMethod.Pix
            ? session.Open(new PixAccountInfoScreen(current as PixAccount, session.Player.Email.Value ?? "")).Answer
            : session.Open(new PayPalAccountInfoScreen(current as PayPalAccount)).Answer);
        if (account is null) return false;
        Accounts[method] = account;
        return true;
    }

    async Task<bool> IsAllowedHereAsync()
    {
        using var waiting = session.ShowWaiting();
        return await WhileAlive(location.IsDeviceLocationAllowedAsync("open_withdraw_screen"));
    }

    /// <summary>Asks for the date of birth, unless the player has already confirmed their age.</summary>
    async Task<bool> ConfirmAgeAsync()
    {
        DeviceFlagMigration.Move(AgeConfirmedSave, session.LocalStorage);
        var isConfirmed = session.LocalStorage.Load(AgeConfirmedSave, false)
            || await WhileAlive(session.Open(new AgeRequestScreen(notifications, session.Pages)).Answer);
        if (isConfirmed) session.LocalStorage.Save(AgeConfirmedSave, true);
        return isConfirmed;
    }

    static WithdrawMethod Read(string method) =>
        method.Contains("paypal", StringComparison.OrdinalIgnoreCase) ? WithdrawMethod.PayPal
        : method.Contains("pix", StringComparison.OrdinalIgnoreCase) ? WithdrawMethod.Pix
        : WithdrawMethod.None;
}
