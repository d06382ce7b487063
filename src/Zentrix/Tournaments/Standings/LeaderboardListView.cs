namespace Velkor.Zentrix.Tournaments.Standings;

/// <summary>A ranking of any length. The player's own row never leaves the sight: it rests at the edge behind which it lies.</summary>
public sealed class LeaderboardListView : BaseViewBehaviour, IListRows
{
    IReadOnlyList<object> _rows = [];
    int _ownIndex = -1;

    public required ListView List { get; init; }

    /// <summary>Lies on the list in place of the player's row.</summary>
    public required DetailedLeaderboardWidget PlayerRow { get; init; }
    public required UnconcealedScrollItem PlayerRowPlace { get; init; }

    int IListRows.Count => _rows.Count;

    /// <summary>Each row is the context of the widget that shows it.</summary>
    public void Show(IReadOnlyList<object> rows)
    {
        _rows = rows;
        _ownIndex = rows.ToList().FindIndex(row => row is DetailedLeaderboardWidget.Ctx { UserData.isOwn: true });
        PlayerRow.Node.Active = _ownIndex >= 0;
        List.Show(this);
        if (_ownIndex < 0) return;
        PlayerRow.SetCtx((DetailedLeaderboardWidget.Ctx)rows[_ownIndex]);
        PlayerRowPlace.SetCtx(new() { ListScroller = List, UnconcealedItemIndex = _ownIndex });
    }

    float IListRows.HeightOf(int index) => LeaderboardRowTemplates.Height;

    IHasNode IListRows.ViewOf(int index, ListView list)
    {
        if (index == _ownIndex) return list.Take(LeaderboardRowTemplates.BuildGap);
        if (_rows[index] is EmptyLeaderboardWidget.Ctx free)
        {
            var place = list.Take(LeaderboardRowTemplates.BuildEmpty);
            place.SetCtx(free);
            return place;
        }

        var player = (DetailedLeaderboardWidget.Ctx)_rows[index];
        var row = list.Take<DetailedLeaderboardWidget>(player.UserData.isOwn ? LeaderboardRowTemplates.BuildOwn : LeaderboardRowTemplates.Build);
        row.SetCtx(player);
        return row;
    }
}
