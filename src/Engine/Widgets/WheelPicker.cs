using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Input;
using Velkor.Engine.Nodes;
using Velkor.Engine.Text;

namespace Velkor.Engine.Widgets;

/// <summary>A wheel of texts, of which the one in the middle is chosen: for dates and numbers.</summary>
public sealed class WheelPicker : Component
{
    readonly ScrollPhysics _scroll = new();
    readonly List<Label> _labels = [];
    int _selected;
    float _rolled;

    /// <summary>Raised with the index of the text that comes to the middle.</summary>
    public event Action<int>? Changed;

    public IReadOnlyList<string> Items
    {
        get;
        set
        {
            field = value;
            if (IsAlive) Turn(0);
        }
    } = [];

    public required TextStyle Style { get; init; }

    public float RowHeight { get; init; } = 90;

    /// <summary>After the last text comes the first one again.</summary>
    public bool IsEndless
    {
        get => _scroll.IsEndless;
        set => _scroll.IsEndless = value;
    }

    public int Selected
    {
        get => _selected;
        set
        {
            _scroll.Jump(value * RowHeight);
            Turn(0);
        }
    }

    int Middle => (int)MathF.Round(_scroll.Position / RowHeight);

    protected override void OnCreated()
    {
        _scroll.Step = RowHeight;
        Node.Add(new Mask());
        var area = Node.Add(new PointerArea { DragAxis = DragAxis.Vertical });
        area.DragStarted += e => _scroll.Hold(-Node.ScreenToLocal(e.Position).Y);
        area.Dragged += e => _scroll.Drag(-Node.ScreenToLocal(e.Position).Y);
        area.DragEnded += _ => _scroll.Release();
        area.Scrolled += Roll;
        area.Clicked += e => _scroll.ScrollBy(MathF.Round((Node.Rect.Center.Y - Node.ScreenToLocal(e.Position).Y) / RowHeight) * RowHeight);
    }

    protected override void OnStart() => Turn(0);

    protected override void OnUpdate()
    {
        if (_scroll.IsMoving) Turn(App.Clock.UnscaledDeltaTime);
    }

    protected override void OnDisabled() => _scroll.Release();

    /// <summary>One row for each step of a wheel; touchpads turn by small parts of it.</summary>
    void Roll(Vector2 way)
    {
        _rolled -= way.Y / Pointer.WheelStep;
        var rows = MathF.Round(_rolled);
        _rolled -= rows;
        if (rows != 0) _scroll.ScrollBy(rows * RowHeight);
    }

    void Turn(float seconds)
    {
        _scroll.Length = Math.Max(0, Items.Count - 1) * RowHeight;
        _scroll.Window = Math.Max(1, Node.Size.Y);
        _scroll.Advance(seconds);
        ShowRows();
        if (Items.Count == 0 || Wrap(Middle) == _selected) return;
        _selected = Wrap(Middle);
        Changed?.Invoke(_selected);
    }

    /// <summary>Labels are recycled: one that leaves at one end comes back at the other with a new text.</summary>
    void ShowRows()
    {
        var reach = (int)(Node.Size.Y / 2 / RowHeight) + 1;
        while (_labels.Count < 2 * reach + 1) _labels.Add(CreateLabel());
        for (var row = Middle - reach; row <= Middle + reach; row++)
        {
            var label = _labels[Modulo(row, _labels.Count)];
            var isThere = Items.Count > 0 && (IsEndless || (row >= 0 && row < Items.Count));
            label.Node.Active = isThere;
            if (!isThere) continue;

            var way = (_scroll.Position - row * RowHeight) / (reach * RowHeight);
            label.Text = Items[Wrap(row)];
            label.Node.AnchoredPosition = new(0, way * reach * RowHeight * (1 - 0.12f * way * way));
            label.Node.Scale = new(1 - 0.35f * way * way);
            label.Color = Color.White.WithAlpha(Math.Max(0, 1 - Math.Abs(way) * 1.1f));
        }
    }

    Label CreateLabel()
    {
        var label = Build.Label("", Style with { Horizontal = HorizontalAlignment.Center, Vertical = VerticalAlignment.Middle });
        label.Wraps = false;
        (label.Node.AnchorMin, label.Node.AnchorMax) = (new(0, 0.5f), new(1, 0.5f));
        label.Node.SizeDelta = new(0, RowHeight);
        label.Node.SetParent(Node);
        return label;
    }

    int Wrap(int row) => IsEndless ? Modulo(row, Items.Count) : Math.Clamp(row, 0, Items.Count - 1);

    static int Modulo(int number, int count) => ((number % count) + count) % count;
}
