/*
 * Walks the player to the wallet and to the sign-up and, once the email is confirmed, to the
 * payout. Two stored flags carry the state between these parts: StartAsync sets the waiting flag,
 * and ShowPayout goes on only while that is set and the complete flag isn't. ShowPayout is called
 * by StartAsync if the email is confirmed already, and otherwise by the subscription.
 */
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Onboarding.Tours;

/// <summary>Leads from the games to the wallet, to an account, and, once that is confirmed, to the first payout.</summary>
sealed class WithdrawalTutorialPm : BaseDisposable
{
    const string WITHDRAWAL_TUTORIAL_WAITING_WITHDRAW = "WITHDRAWAL_TUTORIAL_WAITING_WITHDRAW";
    const string WITHDRAWAL_TUTORIAL_COMPLETE = "WITHDRAWAL_TUTORIAL_COMPLETE";

    readonly Session _session;
    readonly TourWays _ways;

    public WithdrawalTutorialPm(Session session, TourWays ways)
    {
        (_session, _ways) = (session, ways);
        AddUnsafe(session.Player.EmailValidated.Subscribe(isValidated =>
        {
            if (isValidated) ShowPayout();
        }));
    }

    bool IsWaiting
    {
        get => _session.Storage.Load(WITHDRAWAL_TUTORIAL_WAITING_WITHDRAW, false);
        set => _session.Storage.Save(WITHDRAWAL_TUTORIAL_WAITING_WITHDRAW, value);
    }

    public async Task StartAsync()
    {
        _ways.OpenGames();
        await StepAsync("Tours.Wallet", "meta_withdraw_wallet");
        _ways.OpenWallet();
        await StepAsync("Tours.Account", "meta_withdraw_save_progress");
        // Must come before the branch, because ShowPayout returns at once without it.
        IsWaiting = true;
        if (_session.Player.EmailValidated.Value) ShowPayout();
        else _ways.SignUp();
    }

    async void ShowPayout()
    {
        if (!IsWaiting || _session.Storage.Load(WITHDRAWAL_TUTORIAL_COMPLETE, false)) return;
        _ways.OpenWallet();
        await StepAsync("Tours.Payout", "meta_withdraw_withdraw");
        // Both flags change only after the step has closed, so a payout step cut short by a
        // restart remains due.
        IsWaiting = false;
        _session.Storage.Save(WITHDRAWAL_TUTORIAL_COMPLETE, true);
        _ways.Withdraw();
    }

    async Task StepAsync(string term, string step)
    {
        await Keep(_session.Open(new TourStepScreen("tokens-pile", term, "Universal.Continue")).Closed);
        _session.Analytics.DailyQuestTutorialStep(step);
    }
}
