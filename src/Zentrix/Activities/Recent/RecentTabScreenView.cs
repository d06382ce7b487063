using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Activities.Recent;

/// <summary>The player's running games and, below a title, the finished ones.</summary>
public sealed class RecentTabScreenView : BaseViewBehaviour, IListRows
{
    static readonly object HistoryTitle = new();

    IReadOnlyList<object> _rows = [];
    Ctx _ctx;

    public required ListView List { get; init; }
    public required Toggle HideHistoryTournamentsSwitch { get; init; }
    public required Node EmptyMessage { get; init; }

    public readonly record struct Ctx
    {
        public required ObservableCommand<MultipassTournamentParticipationData> ShowParticipationResultScreenCommand { get; init; }
        public required ObservableCommand<LeaderboardParticipationData> ShowLeaderboardScreenCommand { get; init; }
    }

    int IListRows.Count => _rows.Count;

    public void SetCtx(Ctx ctx)
    {
        _ctx = ctx;
        List.Show(this);
    }

    /// <summary>Each row is the player's part in a tournament or in a challenge.</summary>
    public void Show(IReadOnlyList<object> recent, IReadOnlyList<object> history)
    {
        _rows = history.Count == 0 ? recent : [.. recent, HistoryTitle, .. history];
        EmptyMessage.Active = _rows.Count == 0;
        List.Reload();
    }

    // Whoever comes back begins with the newest.
    protected override void OnEnabled() => List.Scroll.Offset = default;

    float IListRows.HeightOf(int index) =>
        _rows[index] == HistoryTitle ? RecentTemplates.TitleHeight : RecentTemplates.RowHeight;

    IHasNode IListRows.ViewOf(int index, ListView list)
    {
        if (_rows[index] == HistoryTitle) return list.Take(RecentTemplates.BuildHistoryTitle);
        var view = list.Take(RecentTemplates.BuildRow);
        if (_rows[index] is LeaderboardParticipationData challenge)
            view.ShowChallenge(challenge, () => _ctx.ShowLeaderboardScreenCommand.Execute(challenge));
        else if (_rows[index] is MultipassTournamentParticipationData room)
            view.ShowTournament(room, () => _ctx.ShowParticipationResultScreenCommand.Execute(room));
        return view;
    }
}
