using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments.Data;
using Velkor.Zentrix.Tournaments.PlayAgain;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Leaderboards.Screens;

/// <summary>One period of a challenge: its prize, how long it runs, and how everybody stands. It shows the players known when it was opened.</summary>
public sealed class ChallengeLeaderboardScreenEntity : BaseDisposable
{
    /// <summary>A running challenge shows at least so many places.</summary>
    const int EmptyPositionsCount = 10;

    readonly Ctx _ctx;
    readonly ChallengeLeaderboardScreenView _view;

    public readonly record struct Ctx
    {
        public required Template<ChallengeLeaderboardScreenView> ViewTemplate { get; init; }
        public required LeaderboardParticipationData LeaderboardParticipationData { get; init; }
        public required ReadOnlyObservableValue<string?> PlayerName { get; init; }
        public required ReadOnlyObservableValue<string?> PlayerAvatarImage { get; init; }
        public required ReadOnlyObservableList<TournamentInfoData> ActiveTournamentsInfo { get; init; }
        public required ObservableCommand<TournamentInfoData> PlayTournamentGameCommand { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public ChallengeLeaderboardScreenEntity(Ctx ctx)
    {
        _ctx = ctx;
        var close = AddUnsafe(new ObservableCommand());
        AddUnsafe(close.Subscribe(Dispose));
        _view = AttachComponent(ctx.UiBuilderCtx.MainScreensRoot.Instantiate(ctx.ViewTemplate));
        AddUnsafe(new ChallengePlayNewTournamentWidgetEntity(new()
        {
            View = _view.PlayNewTournamentWidgetView,
            LeaderboardParticipationData = ctx.LeaderboardParticipationData,
            ActiveTournamentsInfo = ctx.ActiveTournamentsInfo,
            PlayTournamentGameCommand = ctx.PlayTournamentGameCommand,
            CloseScreenCommand = close,
        }));
        _view.SetCtx(new() { LeaderboardParticipationData = ctx.LeaderboardParticipationData, CloseScreenCommand = close });
        _view.HowToPlayButton.Clicked += ShowHowToPlay;
        _view.Leaderboard.Show(CreateRows());
    }

    IReadOnlyList<object> CreateRows()
    {
        var participation = _ctx.LeaderboardParticipationData;
        var rows = new LeaderboardRows(_ctx.UiBuilderCtx.SpritesStorage, _ctx.PlayerName.Value, _ctx.PlayerAvatarImage.Value);
        object[] players = [.. (participation.placements.Value ?? [])
            .Where(place => !string.IsNullOrEmpty(place.user.id))
            .Select(place => rows.Player(place.user, place.reward))];
        if (participation.finishTime <= App.Clock.UtcNow) return players;
        return [.. players, .. LeaderboardRows.FreePlaces(players.Length, EmptyPositionsCount, participation.leaderboard.placementsRewards)];
    }

    void ShowHowToPlay()
    {
        var close = AddUnsafe(new ObservableCommand());
        var popup = _view.Node.Instantiate(
            _ctx.LeaderboardParticipationData.leaderboard.challengeType == ChallengeType.GemsLeague
                ? _view.GemsCurrencyHowToPlayScreenView
                : _view.HardCurrencyHowToPlayScreenView);
        popup.SetCtx(close);
        close.Subscribe(popup.Node.Destroy);
    }
}
