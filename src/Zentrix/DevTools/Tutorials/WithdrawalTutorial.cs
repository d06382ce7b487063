using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.DevTools.Tutorials;

/// <summary>
/// Guides the player from the games to the wallet, to signing up and, once the email address is confirmed, to the first withdrawal.
/// </summary>
sealed class WithdrawalTutorial : BaseDisposable
{
    readonly Session _session;
    readonly TutorialNavigation _navigation;
    readonly string _waitingKey;
    readonly string _completeKey;

    /// <param name="waitingKey">Storage key of the flag that only the withdrawal step is left.</param>
    /// <param name="completeKey">Storage key of the flag that the withdrawal step was shown.</param>
    public WithdrawalTutorial(
        Session session, TutorialNavigation navigation, string waitingKey = "WITHDRAWAL_TUTORIAL_WAITING_WITHDRAW",
        string completeKey = "WITHDRAWAL_TUTORIAL_COMPLETE")
    {
        (_session, _navigation, _waitingKey, _completeKey) = (session, navigation, waitingKey, completeKey);
        Own(session.Player.IsEmailConfirmed.Subscribe(isConfirmed =>
        {
            if (isConfirmed) ShowWithdrawal();
        }));
    }

    bool IsWaiting
    {
        get => _session.Storage.Load(_waitingKey, false);
        set => _session.Storage.Save(_waitingKey, value);
    }

    public async Task StartAsync()
    {
        _navigation.OpenGames();
        if (!await StepAsync("Tutorials.Wallet", "meta_withdraw_wallet")) return;
        _navigation.OpenWallet();
        if (!await StepAsync("Tutorials.Account", "meta_withdraw_save_progress")) return;
        IsWaiting = true;
        if (_session.Player.IsEmailConfirmed.Value) ShowWithdrawal();
        else _navigation.SignUp();
    }

    async void ShowWithdrawal()
    {
        if (!IsWaiting || _session.Storage.Load(_completeKey, false)) return;
        _navigation.OpenWallet();
        if (!await StepAsync("Tutorials.Withdraw", "meta_withdraw_withdraw")) return;
        IsWaiting = false;
        _session.Storage.Save(_completeKey, true);
        _navigation.Withdraw();
    }

    async Task<bool> StepAsync(string term, string step)
    {
        var hasContinued = await WhileAlive(_session.Open(new MenuTutorialScreen("cash-pile", term, "Universal.Continue")).Answer);
        if (hasContinued) _session.Analytics.DailyQuestTutorialStep(step);
        return hasContinued;
    }
}
