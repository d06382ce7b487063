using Velkor.Engine.Layout;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Widgets;

/// <summary>A virtualized list: only visible rows have a view, and views are recycled.</summary>
public sealed class ListView : Component
{
    // Rows are created this many units before they become visible.
    const float Overscan = 200;

    readonly List<float> _tops = [];
    readonly List<Row> _live = [];
    readonly Dictionary<Delegate, Stack<IHasNode>> _free = [];
    IListRows? _rows;
    (Delegate? Template, IHasNode? View) _taken;
    int? _centered;

    public required ScrollArea Scroll { get; init; }

    public Edges Padding { get; init; }

    public float Gap { get; init; }

    int Count => _tops.Count;

    /// <summary>Replaces the rows, and scrolls to the top.</summary>
    public void Show(IListRows rows)
    {
        _rows = rows;
        _centered = null;
        Reload();
        Scroll.Offset = default;
        ShowRows();
    }

    /// <summary>Rebuilds all rows, and keeps the scroll position.</summary>
    public void Reload()
    {
        for (var i = _live.Count - 1; i >= 0; i--) Free(_live[i]);
        _live.Clear();
        var (first, hidden) = FirstVisible();
        PlaceRows(Math.Min(first, (_rows?.Count ?? 0) - 1), hidden);
    }

    /// <summary>Returns a recycled view of the template, or a new one.</summary>
    public T Take<T>(Template<T> template) where T : IHasNode
    {
        var view = _free.TryGetValue(template, out var free) && free.TryPop(out var used) ? (T)used : Scroll.Content.Instantiate(template);
        _taken = (template, view);
        return view;
    }

    /// <summary>The view of a row, or null if the row is too far from the visible part to have one.</summary>
    public IHasNode? ViewAt(int index)
    {
        foreach (var row in _live)
            if (row.Index == index) return row.View;
        return null;
    }

    /// <summary>The distance of a row from the top of the content.</summary>
    public float TopOf(int index) => _tops[index];

    /// <summary>Scrolls the row to the middle, or as close to it as possible.</summary>
    public void Center(int index, bool smoothly = true)
    {
        // The height of the list is unknown before the first layout.
        if (!IsStarted)
        {
            _centered = index;
            return;
        }

        var offset = _tops[index] - (Node.Size.Y - _rows!.HeightOf(index)) / 2;
        if (smoothly) Scroll.ScrollTo(new(0, offset));
        else Scroll.Offset = new(0, offset);
    }

    protected override void OnStart()
    {
        if (_centered is { } index) Center(index, smoothly: false);
        ShowRows();
    }

    protected override void OnLateUpdate()
    {
        var (from, to) = RowsToShow();
        var isShown = _live.Count == to - from + 1 && (_live.Count == 0 || _live[0].Index == from);
        if (!isShown) ShowRows();
    }

    /// <summary>The first visible row, and how much of it is scrolled out of view.</summary>
    (int Index, float Hidden) FirstVisible()
    {
        var first = Math.Max(0, IndexAt(Scroll.Offset.Y));
        return (first, Scroll.Offset.Y - (Count == 0 ? Padding.Top : _tops[first]));
    }

    /// <summary>The last row that begins at or above this height, or -1.</summary>
    int IndexAt(float y)
    {
        var index = _tops.BinarySearch(y);
        return index < 0 ? ~index - 1 : index;
    }

    /// <summary>Measures the rows and adjusts the scroll offset, so that one of them stays where it was.</summary>
    void PlaceRows(int anchorRow, float hidden)
    {
        _tops.Clear();
        var y = Padding.Top;
        for (var i = 0; i < _rows?.Count; i++)
        {
            _tops.Add(y);
            y += _rows.HeightOf(i) + Gap;
        }

        Scroll.Content.Size = Scroll.Content.Size with { Y = Count == 0 ? 0 : y - Gap + Padding.Bottom };
        if (anchorRow >= 0) Scroll.ShiftDown(_tops[anchorRow] + hidden - Scroll.Offset.Y);
        foreach (var row in _live) Place(row);
        ShowRows();
    }

    (int From, int To) RowsToShow() =>
        (Math.Max(0, IndexAt(Scroll.Offset.Y - Overscan)), IndexAt(Scroll.Offset.Y + Node.Size.Y + Overscan));

    void ShowRows()
    {
        var (from, to) = RowsToShow();
        for (var i = _live.Count - 1; i >= 0; i--)
        {
            if (_live[i].Index >= from && _live[i].Index <= to) continue;
            Free(_live[i]);
            _live.RemoveAt(i);
        }

        for (var index = from; index <= to; index++)
            if (_live.Count <= index - from || _live[index - from].Index != index) _live.Insert(index - from, Create(index));
        HideFree();
    }

    Row Create(int index)
    {
        _taken = default;
        var view = Guard.Try(() => _rows!.ViewOf(index, this));
        // A row whose view can't be filled stays empty; the view is recycled later.
        var row = new Row(index, view ?? _taken.View ?? new Node("Row"), _taken.Template);
        row.View.Node.SetParent(Scroll.Content);
        row.View.Node.Active = view is not null;
        Place(row);
        return row;
    }

    void Place(Row row)
    {
        var (node, top) = (row.View.Node, _tops[row.Index]);
        (node.AnchorMin, node.AnchorMax) = (new(0, 1), new(1, 1));
        node.OffsetMin = new(Padding.Left, -top - _rows!.HeightOf(row.Index));
        node.OffsetMax = new(-Padding.Right, -top);
    }

    void Free(Row row)
    {
        if (row.Template is null)
        {
            row.View.Node.Destroy();
            return;
        }

        if (!_free.TryGetValue(row.Template, out var free)) _free[row.Template] = free = [];
        free.Push(row.View);
    }

    // Unused views are hidden only at the end, so that a recycled view isn't deactivated in between.
    void HideFree()
    {
        foreach (var views in _free.Values)
            foreach (var view in views) view.Node.Active = false;
    }

    readonly record struct Row(int Index, IHasNode View, Delegate? Template);
}
