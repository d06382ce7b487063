/*
 * Shows one tournament entry on a card and passes presses on to the commands in its context.
 * SetCtx checks its arguments, dresses the card, fills the texts through ShowInfo and wires the
 * buttons. After that the lock follows the player's level, and UpdateTimer switches the play
 * button between a countdown and the fee. Subscriptions are owned by the node and end with it.
 */
using Velkor.Zentrix.Tournaments;
using Velkor.Framework.Localization;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Menu.Lobby.Tournaments;

/// <summary>One way into a tournament: what it costs, what can be won, and whether it is open.</summary>
public sealed class TournamentItemWidget : ItemWidget
{
    const string PLAYERS_TERM = "Tournament.Players";
    const string PAID_ENTRY_TERM = "Tournament.PaidEntry";
    const string UnlockInfoKey = "Tournament.UnlockMessage";

    TournamentInfoData _entry = null!;

    public required Image PrizePicture { get; init; }
    public required Label TournamentTitleLabel { get; init; }
    public required Label PlayersInfoLabel { get; init; }
    public required Label PrizePoolLabel { get; init; }
    public required Label EntryFeeLabel { get; init; }
    public required Label TimerLabel { get; init; }

    /// <summary>By <see cref="TimerState"/>.</summary>
    public required StatesSwitcher TimerStateSwitcher { get; init; }
    public required Button PlayButton { get; init; }
    public required Button InfoButton { get; init; }
    public required Node LockObject { get; init; }
    public required Label UnlockInfoLabel { get; init; }

    /// <summary>The play button looks like what the entry costs.</summary>
    public required Action<TournamentTheme> Dress { get; init; }

    /// <summary>Without its commands the widget only shows.</summary>
    public readonly record struct Ctx
    {
        public ObservableCommand<TournamentInfoData>? PlayInTournamentCommand { get; init; }
        public ObservableCommand<TournamentInfoData>? ShowInfoCommand { get; init; }
    }

    public override void SetCtx(object? item, object? context)
    {
        // An item or context of another type leaves the card untouched, without an error.
        if (item is not TournamentInfoData entry || context is not Ctx ctx) return;
        _entry = entry;
        Dress(entry.TournamentTheme);
        ShowInfo();
        // Each call adds another handler, so a second SetCtx on the same widget would execute the
        // command twice per press.
        PlayButton.Clicked += () => ctx.PlayInTournamentCommand?.Execute(entry);
        InfoButton.Clicked += () => ctx.ShowInfoCommand?.Execute(entry);
        // A button without a command is hidden rather than left without effect.
        PlayButton.Node.Active = ctx.PlayInTournamentCommand is not null;
        InfoButton.Node.Active = ctx.ShowInfoCommand is not null;

        Node.Own(entry.IsLockedByPlayerLevel.Subscribe(isLocked => LockObject.Active = isLocked));
        if (entry.EntryTimerData is not null) Node.Own(App.Clock.Unscaled.Every(1, UpdateTimer));
        // Also needed for an entry without timer data, which gets no ticks: this one call sets its
        // button and switcher.
        UpdateTimer();
    }

    void ShowInfo()
    {
        var tournament = _entry.MultipassData;
        var prize = tournament.totalReward;
        Node.Own(TournamentTitleLabel.FromLocalizedText(tournament.name));
        // The text is filled whether or not the entry is locked, so it is ready when the lock
        // appears.
        Node.Own(UnlockInfoLabel.FromLocalizedText(UnlockInfoKey, tournament.unlockLevel, (text, level) => string.Format(text, level)));
        // A paid entry with a free alternative advertises its medals in the place of the number of
        // players.
        if (FindPaidMedals() is { } paidMedals) Node.Own(PlayersInfoLabel.FromLocalizedText(
            PAID_ENTRY_TERM, paidMedals, (text, times) => string.Format(text, times)));
        else Node.Own(PlayersInfoLabel.FromLocalizedText(PLAYERS_TERM, tournament.maxParticipantCount, (text, count) => $"{Sprites.Players} {string.Format(text, count)}"));
        // Picture and amount must use the same test. Tokens win, so a prize with both shows only
        // the tokens.
        PrizePicture.Picture = Pictures.Item(prize.tokens > 0 ? "tokens-pile" : "gems-pile");
        PrizePoolLabel.Text = prize.tokens > 0 ? Amounts.Tokens(prize.tokens) : Amounts.Gems(prize.tickets);
        if (_entry.IsAdsEntry) Node.Own(EntryFeeLabel.FromLocalizedText("Tournament.FreeEntry"));
        else EntryFeeLabel.Text = _entry.FeeText();
    }

    /// <summary>How many times the medals a paid entry brings, when the same tournament can be entered for free, too.</summary>
    uint? FindPaidMedals()
    {
        // An entry fee identifies its option by both prices: a fee of 500 tokens and 0 tickets
        // matches only an option with exactly that pair. If its medalsMultiplayer is 3, the result
        // is 3.
        var cost = _entry.MultipassData.entryCost;
        if (_entry.IsAdsEntry || !cost.adAllowed) return null;
        // The cast to a nullable type makes FirstOrDefault return null, not 0, when no option
        // matches, so the caller falls back to the number of players.
        return cost.options?.Where(option => (option.tokens, option.tickets) == (_entry.HardEntryFee, _entry.GemsEntryFee))
            .Select(option => (uint?)option.medalsMultiplayer).FirstOrDefault();
    }

    void UpdateTimer()
    {
        var left = _entry.TimeLeft();
        // Only a time of exactly zero opens the button. With 90 seconds left it stays disabled and
        // the label reads 00:01:30.
        PlayButton.Interactable = left == TimeSpan.Zero;
        TimerStateSwitcher.SwitchTo((int)(left == TimeSpan.Zero ? TimerState.NoTimer : TimerState.TimerRunning));
        TimerLabel.Text = $@"{left:hh\:mm\:ss}";
    }
}
