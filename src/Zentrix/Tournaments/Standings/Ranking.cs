using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Tournaments.Standings;

/// <summary>A ranking of any length. The player's own row is sticky: it stays visible at the top or bottom edge.</summary>
sealed class Ranking : Component, IListRows
{
    readonly ListView _list = List(gap: 12, padding: (Spacing.Side, Spacing.Small));
    readonly PlayerRow _ownRow;
    readonly Standing[] _standings;
    readonly int _placeCount;
    readonly IEnumerable<PrizeTier> _prizes;
    readonly int _ownIndex;

    // The list recycles rows per template instance, so create each template only once.
    readonly Template<PlayerRow> _newRow;
    readonly Template<FreePlaceRow> _newFreePlace = () => new();
    readonly Template<Node> _newGap = () => new("Gap");

    /// <summary>Shows the players, starting with the winner, and then free places up to <paramref name="placeCount"/>.</summary>
    public Ranking(Session session, IEnumerable<Standing> standings, int placeCount, IEnumerable<PrizeTier> prizes)
    {
        _standings = [.. standings.Where(standing => !string.IsNullOrEmpty(standing.Player.Id))];
        (_placeCount, _prizes, _newRow) = (placeCount, prizes, () => new(session));
        _ownRow = new PlayerRow(session, isOwn: true).DockTop(PlayerRow.Height);
        _ownRow.Node.SetParent(_list.Node);
        _ownRow.Node.LeavesMask = true;
        _ownRow.Node.OffsetMin = _ownRow.Node.OffsetMin with { X = Spacing.Side };
        _ownRow.Node.OffsetMax = _ownRow.Node.OffsetMax with { X = -Spacing.Side };

        _ownIndex = Array.FindIndex(_standings, standing => standing.Player.IsOwn);
        _ownRow.Node.Active = _ownIndex >= 0;
        if (_ownIndex >= 0) _ownRow.Show(_standings[_ownIndex].Player, _standings[_ownIndex].Prize);
        _list.Node.Add(this);
        _list.Show(this);
    }

    int IListRows.Count => Math.Max(_standings.Length, _placeCount);

    float IListRows.HeightOf(int index) => PlayerRow.Height;

    IHasNode IListRows.ViewOf(int index, ListView list)
    {
        if (index == _ownIndex) return list.Take(_newGap);
        if (index >= _standings.Length) return list.Take(_newFreePlace).Show(index + 1, _prizes.GetPrize(index));
        return list.Take(_newRow).Show(_standings[index].Player, _standings[index].Prize);
    }

    protected override void OnLateUpdate()
    {
        if (_ownIndex < 0) return;
        var node = _ownRow.Node;
        var top = _list.TopOf(_ownIndex) - _list.Scroll.Offset.Y;
        var lowest = Node.Size.Y - node.Size.Y;
        node.AnchoredPosition = new(node.AnchoredPosition.X, -Math.Clamp(top, 0, lowest));
        _list.Scroll.Covered = new(0, GetCoveredHeight(-top), 0, GetCoveredHeight(top - lowest));

        // While the player's row is sticky, the other rows fade out next to it.
        static float GetCoveredHeight(float distance) => Math.Clamp(3 * distance, 0, PlayerRow.Height);
    }
}
