using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments.PlayAgain;

/// <summary>Offers the cheapest game that counts for a challenge, as long as the challenge runs.</summary>
public sealed class ChallengePlayNewTournamentWidgetEntity : BaseDisposable
{
    readonly Ctx _ctx;
    TournamentInfoData? _selectedTournamentInfo;

    public readonly record struct Ctx
    {
        public required PlayNewTournamentWidgetView View { get; init; }
        public required LeaderboardParticipationData LeaderboardParticipationData { get; init; }
        public required ReadOnlyObservableList<TournamentInfoData> ActiveTournamentsInfo { get; init; }
        public required ObservableCommand<TournamentInfoData> PlayTournamentGameCommand { get; init; }
        public required ObservableCommand CloseScreenCommand { get; init; }
    }

    public ChallengePlayNewTournamentWidgetEntity(Ctx ctx)
    {
        _ctx = ctx;
        ctx.View.PlayButton.Button.Clicked += PlayTournament;
        ctx.View.CloseBigButton.Bind(ctx.CloseScreenCommand);
        AddUnsafe(App.Clock.Unscaled.Every(1, UpdateButtonsActive));
        UpdateButtonsActive();
    }

    void UpdateButtonsActive()
    {
        var hasEnded = _ctx.LeaderboardParticipationData.finishTime <= App.Clock.UtcNow;
        _selectedTournamentInfo = hasEnded ? null : FindEntry();
        _ctx.View.Offer(_selectedTournamentInfo);
    }

    void PlayTournament()
    {
        if (_selectedTournamentInfo is not { } entry) return;
        _ctx.PlayTournamentGameCommand.Execute(entry);
        _ctx.CloseScreenCommand.Execute();
    }

    /// <summary>Games count for the challenges whose prizes are in the currency of their entry.</summary>
    TournamentInfoData? FindEntry()
    {
        var leaderboard = _ctx.LeaderboardParticipationData.leaderboard;
        var entries = _ctx.ActiveTournamentsInfo.Where(entry =>
            leaderboard.gameTypes.Contains(entry.MultipassData.game.type) && !entry.IsLockedByPlayerLevel.Value);
        return leaderboard.totalReward.tokens > 0
            ? entries.Where(entry => entry.HardEntryFee > 0).MinBy(entry => entry.HardEntryFee)
            : entries.Where(entry => entry.GemsEntryFee > 0).MinBy(entry => entry.GemsEntryFee);
    }
}
