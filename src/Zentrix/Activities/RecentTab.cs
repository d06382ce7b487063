using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Activities;

/// <summary>
/// The page "My games": running games, followed by finished ones. Players can hide the finished ones; this setting is stored.
/// </summary>
public sealed class RecentTab : Component, IListRows
{
    const string ShowHistoryTournaments = "SHOW_HISTORY_TOURNAMENTS";
    const float TitleHeight = 104;

    static readonly object HistoryTitle = new();
    static readonly Template<ActivityRow> NewRow = () => new();
    static readonly Template<Node> NewTitle = () => Row(Term("Recent.Finished", Styles.Heading)).Named("Finished");

    readonly Session _session;
    readonly PlayerTournaments _tournaments;
    readonly PlayerLeaderboards _leaderboards;
    readonly PlayerActivities _activities;
    readonly ListView _list = List(gap: Spacing.Small, padding: (Spacing.Side, Spacing.Small));
    readonly Toggle _hideFinished = Switch();
    readonly Node _nothingPlayed = EmptyList("Recent.EmptyTitle", Message("Recent.EmptyMessage")).Fill();
    readonly Node _allFinished;
    IReadOnlyList<object> _rows = [];

    public RecentTab(Session session, PlayerTournaments tournaments, PlayerLeaderboards leaderboards, PlayerActivities activities)
    {
        (_session, _tournaments, _leaderboards, _activities) = (session, tournaments, leaderboards, activities);
        var header = Row(Term("Recent.Title", Styles.Title).Grow(), Term("Recent.HideFinished", Styles.Small), _hideFinished)
            .Gap(Spacing.Medium).Pad((Spacing.Side, Spacing.Small));
        var showFinished = MakeButton(Message("Recent.AllFinishedMessage"));
        showFinished.Clicked += _hideFinished.Flip;
        _allFinished = EmptyList("Recent.AllFinishedTitle", showFinished).Fill();
        Stack(Column(header, _list.Grow()).Fill(), _nothingPlayed, _allFinished).Fill().Named("Recent").Add(this);

        _hideFinished.IsOn = !session.Storage.Load(ShowHistoryTournaments, false);
        _hideFinished.Changed += isHidden =>
        {
            session.Storage.Save(ShowHistoryTournaments, !isHidden);
            UpdateRows();
        };
        _list.Show(this);
        Node.Own(tournaments.Updated.Subscribe(UpdateRows));
        Node.Own(leaderboards.Updated.Subscribe(UpdateRows));
        Node.Own(activities.Running.ObserveCountChanged().Subscribe(_ => UpdateRows()));
        Node.Own(activities.Finished.ObserveCountChanged().Subscribe(_ => UpdateRows()));
        Node.Own(session.IsInMenu.Subscribe(_ => UpdateRows()));
    }

    int IListRows.Count => _rows.Count;

    float IListRows.HeightOf(int index) => _rows[index] == HistoryTitle ? TitleHeight : ActivityRow.Height;

    IHasNode IListRows.ViewOf(int index, ListView list)
    {
        if (_rows[index] == HistoryTitle) return list.Take(NewTitle);
        var row = list.Take(NewRow);
        if (_rows[index] is LeaderboardPeriod challenge) return row.Show(challenge, () => _leaderboards.Show(challenge));
        var participation = (Participation)_rows[index];
        return row.Show(participation, () => _tournaments.ShowResult(participation));
    }

    // The list scrolls back to the top each time the page opens.
    protected override void OnEnabled() => _list.Scroll.Offset = default;

    void UpdateRows()
    {
        // Changes during a game are shown after it.
        if (!_session.IsInMenu.Value) return;
        object[] running = [.. _activities.Running.OrderDescending()];
        object[] finished = _hideFinished.IsOn ? [] : [.. _activities.Finished.OrderByDescending(result => result.StartedAt).Select(SourceOf)];
        _rows = finished.Length == 0 ? running : [.. running, HistoryTitle, .. finished];
        _nothingPlayed.Active = _rows.Count == 0 && _activities.Finished.Count == 0;
        _allFinished.Active = _rows.Count == 0 && _activities.Finished.Count > 0;
        _list.Reload();
    }

    static object SourceOf(CompetitionResult result) => result switch
    {
        TournamentResult tournament => tournament.Participation,
        LeaderboardResult challenge => challenge.Period,
        _ => throw new ArgumentOutOfRangeException(nameof(result)),
    };
}
