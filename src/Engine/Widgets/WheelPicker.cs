using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Input;
using Velkor.Engine.Nodes;
using Velkor.Engine.Text;

namespace Velkor.Engine.Widgets;

/// <summary>A wheel picker for dates and numbers. The text in the middle is selected.</summary>
public sealed class WheelPicker : Component
{
    readonly ScrollPhysics _scroll = new();
    readonly List<Label> _labels = [];
    int _selected;
    float _wheelRows;

    /// <summary>Raised with the index of the selected text when it changes.</summary>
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

    /// <summary>Repeats the texts, so that the first one follows the last one.</summary>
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
        _scroll.SnapDistance = RowHeight;
        Node.Add(new Mask());
        var area = Node.Add(new PointerArea { DragAxis = DragAxis.Vertical });
        area.DragStarted += e => _scroll.Hold(-Node.ScreenToLocal(e.Position).Y);
        area.Dragged += e => _scroll.Drag(-Node.ScreenToLocal(e.Position).Y);
        area.DragEnded += _ => _scroll.Release();
        area.Scrolled += OnWheel;
        area.Clicked += e => _scroll.ScrollBy(MathF.Round((Node.Rect.Center.Y - Node.ScreenToLocal(e.Position).Y) / RowHeight) * RowHeight);
    }

    protected override void OnStart() => Turn(0);

    protected override void OnUpdate()
    {
        if (_scroll.IsMoving) Turn(App.Clock.UnscaledDeltaTime);
    }

    protected override void OnDisabled() => _scroll.Release();

    /// <summary>Turns by one row for each step of a mouse wheel; the smaller steps of a touchpad are added up.</summary>
    void OnWheel(Vector2 delta)
    {
        _wheelRows -= delta.Y / Pointer.WheelStep;
        var rows = MathF.Round(_wheelRows);
        _wheelRows -= rows;
        if (rows != 0) _scroll.ScrollBy(rows * RowHeight);
    }

    void Turn(float seconds)
    {
        _scroll.MaxPosition = Math.Max(0, Items.Count - 1) * RowHeight;
        _scroll.ViewportSize = Math.Max(1, Node.Size.Y);
        _scroll.Advance(seconds);
        ShowRows();
        if (Items.Count == 0 || Wrap(Middle) == _selected) return;
        _selected = Wrap(Middle);
        Changed?.Invoke(_selected);
    }

    /// <summary>Labels are recycled: one that leaves at one end returns at the other end with a new text.</summary>
    void ShowRows()
    {
        var rowsPerSide = (int)(Node.Size.Y / 2 / RowHeight) + 1;
        while (_labels.Count < 2 * rowsPerSide + 1) _labels.Add(CreateLabel());
        for (var row = Middle - rowsPerSide; row <= Middle + rowsPerSide; row++)
        {
            var label = _labels[Modulo(row, _labels.Count)];
            var exists = Items.Count > 0 && (IsEndless || (row >= 0 && row < Items.Count));
            label.Node.Active = exists;
            if (!exists) continue;

            // Away from the middle, rows shrink, fade and move closer together, as on a round wheel.
            var distance = (_scroll.Position - row * RowHeight) / (rowsPerSide * RowHeight);
            label.Text = Items[Wrap(row)];
            label.Node.AnchoredPosition = new(0, distance * rowsPerSide * RowHeight * (1 - 0.12f * distance * distance));
            label.Node.Scale = new(1 - 0.35f * distance * distance);
            label.Color = Color.White.WithAlpha(Math.Max(0, 1 - Math.Abs(distance) * 1.1f));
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
