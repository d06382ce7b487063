using Velkor.Zentrix.Config;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments.PlayAgain;

/// <summary>Offers another game in the tournament whose result is shown. A free entry may have to open first.</summary>
public sealed class PlayNewTournamentWidgetEntity : BaseDisposable
{
    readonly Ctx _ctx;

    public readonly record struct Ctx
    {
        public required PlayNewTournamentWidgetView View { get; init; }
        public required MultipassTournamentParticipationData TournamentParticipationData { get; init; }
        public required ReadOnlyObservableValue<TournamentGroupConfig> TournamentGroupConfig { get; init; }
        public required ReadOnlyObservableList<TournamentInfoData> ActiveTournamentsInfo { get; init; }
        public required ObservableCommand<TournamentInfoData> PlayTournamentGameCommand { get; init; }
        public required ObservableCommand TournamentResultsCloseCommand { get; init; }
        public required ObservableCommand CloseViewCommand { get; init; }
    }

    public PlayNewTournamentWidgetEntity(Ctx ctx)
    {
        _ctx = ctx;
        ctx.View.PlayButton.Button.Clicked += PlayTournament;
        ctx.View.CloseBigButton.Clicked += OnCloseButton;
        AddUnsafe(App.Clock.Unscaled.Every(1, UpdatePlayButtonActive));
        UpdatePlayButtonActive();
    }

    void UpdatePlayButtonActive()
    {
        var entry = FindEntry();
        var left = entry?.TimeLeft() ?? TimeSpan.Zero;
        _ctx.View.Offer(left == TimeSpan.Zero ? entry : null);
        _ctx.View.ShowTimer(left);
    }

    void PlayTournament()
    {
        if (FindEntry() is not { } entry) return;
        _ctx.CloseViewCommand.Execute();
        _ctx.PlayTournamentGameCommand.Execute(entry);
    }

    void OnCloseButton()
    {
        _ctx.CloseViewCommand.Execute();
        _ctx.TournamentResultsCloseCommand.Execute();
    }

    /// <summary>A player who sees no free entries isn't led to a paid one in their place.</summary>
    TournamentInfoData? FindEntry()
    {
        var entry = _ctx.ActiveTournamentsInfo.FirstOrDefault(entry =>
            entry.MultipassData.id == _ctx.TournamentParticipationData.tournament.id && !entry.IsLockedByPlayerLevel.Value);
        return entry is { IsAdsEntry: true } && !_ctx.TournamentGroupConfig.Value.IsAdsTournamentsVisible ? null : entry;
    }
}
