/*
 * Shows one leaderboard participation on a card and keeps its place, lock and remaining time
 * current. SetCtx loads the place stored on this device and subscribes to the sources of change,
 * which lead to ShowStanding. Opening the leaderboard stores the current place as the new point of
 * comparison, which clears the arrow. A press on the lock opens an unlock screen instead, which
 * can lead to a paid tournament.
 */
using Velkor.Framework.Localization;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Leaderboards.Data;

namespace Velkor.Zentrix.Menu.Lobby.Challenges;

/// <summary>A running challenge: its prizes, the player's place and where that has moved since the player last looked.</summary>
public sealed class LeaderboardItemWidget : BaseViewBehaviour
{
    const string YourRankTerm = "Challenges.YourRank";
    const string JoinTerm = "Challenges.Join";
    const string LockedTerm = "Challenges.Locked";

    LeaderboardParticipationData _leaderboardParticipation = null!;
    ActivitiesCtx _ctx = null!;
    /// <summary>
    /// The place at the last look; 0 means that none was stored or the player had no place then.
    /// </summary>
    uint _lastPlace;

    /// <summary>By <see cref="ChallengeType"/>.</summary>
    public required StatesSwitcher LbTypeSwitcher { get; init; }
    public required Label TitleLabel { get; init; }
    public required Label RewardInfoLabel { get; init; }
    public required Label RankLabel { get; init; }
    public required Label TimerLabel { get; init; }
    public required Button ActionButton { get; init; }
    public required Node LockedObj { get; init; }
    public required Button UnlockButton { get; init; }

    /// <summary>
    /// Meant for one call per widget, since each call adds subscriptions and another click handler.
    /// </summary>
    public void SetCtx(LeaderboardParticipationData participation, ActivitiesCtx ctx)
    {
        (_leaderboardParticipation, _ctx) = (participation, ctx);
        // Needs the participation assigned above, because LastPlaceKey contains its id.
        _lastPlace = ctx.PrefsKeyValueStorage.Load(LastPlaceKey, 0u);
        var leaderboard = participation.leaderboard;
        LbTypeSwitcher.SwitchTo((int)leaderboard.challengeType);
        Node.Own(TitleLabel.FromLocalizedText(leaderboard.name));
        // Tokens take precedence: a reward with both shows only the tokens.
        RewardInfoLabel.Text = leaderboard.totalReward.tokens > 0
            ? Amounts.Tokens(leaderboard.totalReward.tokens)
            : Amounts.Gems(leaderboard.totalReward.tickets);

        Node.Own(participation.ownPlace.Subscribe(_ => ShowStanding()));
        Node.Own(new LocalizationChange(ShowStanding));
        Node.Own(App.Clock.Unscaled.Every(1, ShowStanding));
        Node.Own(ctx.LeaderboardsCtx.ShowLeaderboardViewCommand.Subscribe(OnLeaderboardShown));
        ActionButton.Bind(ctx.LeaderboardsCtx.ShowLeaderboardViewCommand, participation);
        UnlockButton.Clicked += OfferUnlockAsync;
    }

    /// <summary>The cheapest way in is a tournament of the same game that takes money and nothing else.</summary>
    async void OfferUnlockAsync()
    {
        // The result is null when no entry fits, and the screen is opened with that, too.
        var entry = _ctx.AllTournaments
            .Where(entry => entry.MultipassData.game.type == _ctx.ActiveGameType.Value && !entry.IsLockedByPlayerLevel.Value)
            .Where(entry => entry is { HardEntryFee: > 0, GemsEntryFee: 0 })
            .MinBy(entry => entry.HardEntryFee);
        if (await _ctx.Session.Open(new UnlockChallengesScreen(entry)).Answer) _ctx.PlayInTournamentCommand.Execute(entry!);
    }

    string LastPlaceKey => $"LastPlace_{_leaderboardParticipation.id}";

    void ShowStanding()
    {
        var place = _leaderboardParticipation.ownPlace.Value;
        // The lock is set before the rank text, which reads it to choose between the locked and
        // the join term.
        LockedObj.Active = _ctx.LeaderboardsCtx.IsLocked(_leaderboardParticipation, _ctx.ActiveGameType.Value);
        RankLabel.Text = place > 0
            ? string.Format(Translation(YourRankTerm), Ordinals.Of(place)) + ArrowTo(place)
            : Translation(LockedObj.Active ? LockedTerm : JoinTerm);
        TimerLabel.Text = Durations.Short(_leaderboardParticipation.finishTime - App.Clock.UtcNow);
    }

    /// <summary>
    /// With a last place of 5, place 3 gives the up arrow, 8 the down arrow and 5 none. A last
    /// place of 0 counts as a rise, so a first placing gets the up arrow.
    /// </summary>
    string ArrowTo(uint place) =>
        place == _lastPlace ? ""
        : _lastPlace == 0 || place < _lastPlace ? $" <color=#7BE26B>{Sprites.Up}</color>"
        : $" <color=#FF8A7A>{Sprites.Down}</color>";

    /// <summary>
    /// A missing translation shows the term itself.
    /// </summary>
    static string Translation(string term) => LocalizationTool.GetTranslation(term) ?? term;

    void OnLeaderboardShown(LeaderboardParticipationData shown)
    {
        // The command is shared by the cards, so each one reacts only to its own leaderboard.
        if (shown.id != _leaderboardParticipation.id) return;
        _lastPlace = _leaderboardParticipation.ownPlace.Value;
        _ctx.PrefsKeyValueStorage.Save(LastPlaceKey, _lastPlace);
        ShowStanding();
    }
}
