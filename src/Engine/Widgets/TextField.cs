using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Drawing;
using Velkor.Engine.Input;
using Velkor.Engine.Layout;
using Velkor.Engine.Text;

namespace Velkor.Engine.Widgets;

/// <summary>A text input field, with one line or several.</summary>
public sealed class TextField : Graphic, IMeasurable
{
    const double BlinkTime = 0.5;
    const float CaretWidth = 4;
    const int LinesPerWheelStep = 3;

    static readonly SKPaint Paint = new() { IsAntialias = true };
    static TextField? _focused;

    readonly TextEdit _edit = new();
    readonly TextLayout _text = new() { IsWrapping = false };
    readonly TextLayout _placeholder = new() { IsWrapping = false };
    readonly PointerArea _area = new() { DragAxis = DragAxis.Horizontal };
    readonly ScrollPhysics _verticalScroll = new();
    IDisposable? _blinking;
    bool _showsCaret;
    int _focusClick;
    bool _mustSelectSuggestion;
    float _horizontalScroll;
    bool _mustScrollToCaret;

    /// <summary>Raised with the new text when the player or the program has changed it.</summary>
    public event Action<string>? Changed;

    /// <summary>Raised with the text when the player presses Enter in a single-line field.</summary>
    public event Action<string>? Submitted;

    /// <summary>Raised when the field gets (true) or loses (false) the focus.</summary>
    public event Action<bool>? FocusChanged;

    public string Text
    {
        get => _edit.Text;
        set => Edit(() => _edit.SetText(value));
    }

    /// <summary>Shown while there is no text.</summary>
    public string Placeholder { get; set => Change(ref field, value); } = "";

    public TextStyle Style { get; set => Change(ref field, value); } = new();

    public Color PlaceholderColor { get; set => Change(ref field, value); } = Color.White.WithAlpha(0.4f);

    public Color SelectionColor { get; set => Change(ref field, value); } = Color.White.WithAlpha(0.25f);

    public Color CaretColor { get; set => Change(ref field, value); } = Color.White;

    /// <summary>The space between the edges and the text.</summary>
    public Edges Padding { get; set => Change(ref field, value); } = (30, 20);

    /// <summary>Multi-line: wraps long lines, and Enter starts a new one.</summary>
    public bool IsMultiline
    {
        get => _edit.IsMultiline;
        set
        {
            _edit.IsMultiline = _text.IsWrapping = _placeholder.IsWrapping = value;
            _area.DragAxis = value ? DragAxis.Both : DragAxis.Horizontal;
            Redraw();
        }
    }

    /// <summary>Shows dots in place of the characters.</summary>
    public bool IsPassword { get; set => Change(ref field, value); }

    /// <summary>A text that the player may want to replace: the click that focuses the field selects all of it.</summary>
    public string? Suggestion { get; set; }

    /// <summary>0 means no limit.</summary>
    public int MaxLength
    {
        get => _edit.MaxLength;
        set => _edit.MaxLength = value;
    }

    /// <summary>Returns whether a character may be typed; null allows all.</summary>
    public Func<char, bool>? Accepts
    {
        get => _edit.Accepts;
        set => _edit.Accepts = value;
    }

    /// <summary>True while the field has the keyboard focus.</summary>
    public bool IsFocused => _focused == this;

    float LineHeight => Style.Size * Style.LineHeight;

    /// <summary>The position of the text, which may be scrolled out of view.</summary>
    Vector2 TextPosition
    {
        get
        {
            var room = Node.Size - Padding.Size;
            var top = IsMultiline ? 0 : (room.Y - _text.Size.Y) / 2;
            return new(Padding.Left + Indent(_text, room.X) - _horizontalScroll, Padding.Top + top - _verticalScroll.Position);
        }
    }

    /// <param name="selectsAll">Selects the whole text, so that typing replaces it.</param>
    public void Focus(bool selectsAll = false)
    {
        if (!IsRunning) return;
        _focusClick = App.Pointer.Clicks;
        if (IsFocused) return;
        if (selectsAll) _edit.Select(0, Text.Length);
        _focused?.Unfocus();
        _focused = this;
        App.Keyboard.WantsText = true;
        App.Keyboard.Typed += Type;
        App.Keyboard.Pressed += Press;
        App.Pointer.Released += OnReleased;
        ShowCaret();
        FocusChanged?.Invoke(true);
    }

    public void Unfocus()
    {
        if (!IsFocused) return;
        _focused = null;
        App.Keyboard.WantsText = false;
        App.Keyboard.Typed -= Type;
        App.Keyboard.Pressed -= Press;
        App.Pointer.Released -= OnReleased;
        _blinking?.Dispose();
        Redraw();
        FocusChanged?.Invoke(false);
    }

    public Vector2 Measure(float width) => new Vector2(0, LineHeight) + Padding.Size;

    protected internal override void Draw(SKCanvas canvas, Vector2 size)
    {
        var room = size - Padding.Size;
        if (room.X <= 0) return;
        PrepareText();
        KeepCaretVisible(room);
        var (left, top) = (TextPosition.X, TextPosition.Y);
        canvas.Save();
        canvas.ClipRect(new(Padding.Left - CaretWidth, IsMultiline ? Padding.Top : 0, size.X - Padding.Right + CaretWidth, size.Y - (IsMultiline ? Padding.Bottom : 0)));
        if (_edit.Text.Length == 0) _placeholder.Draw(canvas, Padding.Left + Indent(_placeholder, room.X), top);
        if (IsFocused) DrawSelection(canvas, left, top);
        _text.Draw(canvas, left, top);
        if (IsFocused && _showsCaret) DrawCaret(canvas, left, top);
        canvas.Restore();
    }

    protected override void OnCreated()
    {
        _area.Pressed += OnPressed;
        _area.Clicked += _ => SelectSuggestion();
        _area.DragStarted += SelectTo;
        _area.Dragged += SelectTo;
        _area.Scrolled += OnWheel;
        Node.Add(_area);
    }

    protected override void OnUpdate()
    {
        if (!_verticalScroll.IsMoving) return;
        _verticalScroll.Advance(App.Clock.UnscaledDeltaTime);
        Redraw();
    }

    protected override void OnDisabled() => Unfocus();

    protected override void OnDestroyed()
    {
        _text.Dispose();
        _placeholder.Dispose();
    }

    void OnPressed(PointerEvent e)
    {
        // This press continues a double click that began on another control.
        if (!_area.GotFirstPress) return;
        var position = PositionAt(e.Position);
        var selectsWord = IsFocused && App.Pointer.IsDoubleClick;
        _mustSelectSuggestion = !IsFocused && Text == Suggestion;
        Focus();
        if (selectsWord) _edit.SelectWordAt(position);
        else _edit.MoveTo(position, App.Keyboard.IsHeld(Key.Shift));
        ShowCaret();
    }

    // Called after the click, not at the press, because the press may begin a drag that selects only a part of the text.
    void SelectSuggestion()
    {
        if (!_mustSelectSuggestion) return;
        _edit.Select(0, Text.Length);
        ShowCaret();
    }

    // A step is shorter than in a list, so that it doesn't skip lines of a small field.
    void OnWheel(Vector2 distance) => _verticalScroll.ScrollBy(-distance.Y / Pointer.WheelStep * LinesPerWheelStep * LineHeight);

    // A press elsewhere removes the focus only on release: a validation message could otherwise move the pressed button away.
    void OnReleased()
    {
        // Keeps the focus if the field got it with this press, or with the first press of this double click.
        if (_focusClick < App.Pointer.Clicks) Unfocus();
    }

    void SelectTo(PointerEvent e)
    {
        _edit.MoveTo(PositionAt(e.Position), selects: true);
        ShowCaret();
    }

    void Type(string text) => Edit(() => _edit.Insert(text));

    void Press(Key key)
    {
        var (control, shift) = (App.Keyboard.IsHeld(Key.Control), App.Keyboard.IsHeld(Key.Shift));
        switch (key)
        {
            case Key.Left: _edit.Step(-1, control, shift); break;
            case Key.Right: _edit.Step(1, control, shift); break;
            case Key.Home: MoveInLines(float.MinValue, 0, shift); break;
            case Key.End: MoveInLines(float.MaxValue, 0, shift); break;
            case Key.Up: MoveInLines(0, -1, shift); break;
            case Key.Down: MoveInLines(0, 1, shift); break;
            case Key.Backspace: Edit(() => _edit.Delete(-1, control)); break;
            case Key.Delete: Edit(() => _edit.Delete(1, control)); break;
            case Key.A when control: _edit.Select(0, Text.Length); break;
            case Key.C when control: Copy(); break;
            case Key.X when control: Cut(); break;
            case Key.V when control: Type(App.Device.Clipboard); break;
            case Key.Tab: FocusNext(shift ? -1 : 1); return;
            case Key.Escape: Leave(); return;
            case Key.Enter when IsMultiline: Type("\n"); break;
            case Key.Enter: Submit(); return;
        }

        ShowCaret();
    }

    /// <summary>
    /// Moves the caret by a distance along the line and by a number of lines; beyond the first or last line it goes to the start or end of
    /// the text.
    /// </summary>
    void MoveInLines(float x, int lines, bool selects)
    {
        PrepareText();
        var caret = _text.BoundsOf(_edit.Caret);
        var y = caret.MidY + lines * caret.Height;
        var position = y < 0 ? 0 : y > _text.Size.Y ? Text.Length : _text.PositionAt(new(caret.Left + x, y));
        _edit.MoveTo(position, selects);
    }

    void Copy()
    {
        if (!IsPassword && _edit.Selected.Length > 0) App.Device.Clipboard = _edit.Selected;
    }

    void Cut()
    {
        if (IsPassword || _edit.Selected.Length == 0) return;
        Copy();
        Edit(() => _edit.Delete(1, byWord: false));
    }

    /// <summary>Consumes Escape, because it would also close the screen.</summary>
    void Leave()
    {
        App.Keyboard.Consume(Key.Escape);
        Unfocus();
    }

    void Submit()
    {
        Unfocus();
        Submitted?.Invoke(Text);
    }

    /// <summary>Tab order: focuses the next field that isn't covered, in the order of the tree.</summary>
    void FocusNext(int direction)
    {
        var fields = Node.Scene!.FindAll<TextField>()
            .Where(field => field == this || (field.IsRunning && HitTest.Find(field.Node.ScreenRect.Center, []) == field.Node)).ToList();
        var next = fields[(fields.IndexOf(this) + direction + fields.Count) % fields.Count];
        if (next == this) return;
        next.Focus(selectsAll: true);
    }

    void Edit(Action edit)
    {
        var before = Text;
        edit();
        if (Text == before) return;
        ShowCaret();
        if (IsAlive) Redraw();
        Changed?.Invoke(Text);
    }

    // A handler of Changed may have removed the focus.
    void ShowCaret()
    {
        if (!IsFocused) return;
        _blinking?.Dispose();
        _blinking = App.Clock.Unscaled.Every(BlinkTime, () =>
        {
            _showsCaret = !_showsCaret;
            Redraw();
        });
        _showsCaret = _mustScrollToCaret = true;
        Redraw();
    }

    void PrepareText()
    {
        var style = Style with { Horizontal = HorizontalAlignment.Left, Vertical = VerticalAlignment.Top };
        _text.Style = style with { Color = Style.Color * Color };
        _placeholder.Style = style with { Color = PlaceholderColor * Color };
        _text.MaxWidth = _placeholder.MaxWidth = IsMultiline ? Node.Size.X - Padding.Width : float.PositiveInfinity;
        SetText(_text, IsPassword ? new string('•', Text.Length) : Text);
        SetText(_placeholder, Placeholder);
    }

    static void SetText(TextLayout layout, string text)
    {
        if (layout.Text.Characters != text) layout.Text = RichText.Plain(text);
    }

    /// <summary>The left indent of a text that is shorter than the field, according to its alignment.</summary>
    float Indent(TextLayout text, float room) => Math.Max(0, room - text.Size.X) * (int)Style.Horizontal / 2;

    void KeepCaretVisible(Vector2 room)
    {
        var caret = _text.BoundsOf(IsFocused ? _edit.Caret : 0);
        _horizontalScroll = Scroll(_horizontalScroll, caret.Left, caret.Left, room.X, IsMultiline ? 0 : _text.BoundsOf(Text.Length).Left);
        var height = IsMultiline ? _text.Size.Y : 0;
        (_verticalScroll.ViewportSize, _verticalScroll.MaxPosition) = (room.Y, Math.Max(0, height - room.Y));
        // The player may scroll away from the caret with the mouse wheel, until it moves.
        if (_mustScrollToCaret) _verticalScroll.Jump(Scroll(_verticalScroll.Position, caret.Top, caret.Bottom, room.Y, height));
        _mustScrollToCaret = false;

        // The scroll position closest to the current one that shows everything from start to end.
        static float Scroll(float now, float start, float end, float room, float length) =>
            Math.Clamp(Math.Clamp(now, end - room, Math.Max(end - room, start)), 0, Math.Max(0, length - room));
    }

    int PositionAt(Vector2 screenPoint)
    {
        PrepareText();
        var point = Node.ScreenToLocal(screenPoint) - new Vector2(Node.Rect.Left, Node.Rect.Top);
        return _text.PositionAt(point with { Y = -point.Y } - TextPosition);
    }

    void DrawSelection(SKCanvas canvas, float left, float top)
    {
        if (_edit.Caret == _edit.Anchor) return;
        Paint.Color = SelectionColor * Color;
        foreach (var line in _text.Lines)
        {
            if (line.End < _edit.SelectionStart || line.Start >= _edit.SelectionEnd) continue;
            var start = _text.BoundsOf(Math.Max(line.Start, _edit.SelectionStart)).Left;
            var end = _edit.SelectionEnd > line.End ? line.Bounds.Right : _text.BoundsOf(_edit.SelectionEnd).Left;
            canvas.DrawRoundRect(new(left + start, top + line.Bounds.Top, left + end, top + line.Bounds.Bottom), 6, 6, Paint);
        }
    }

    void DrawCaret(SKCanvas canvas, float left, float top)
    {
        var place = _text.BoundsOf(_edit.Caret);
        Paint.Color = CaretColor * Color;
        canvas.DrawRoundRect(SKRect.Create(left + place.Left - CaretWidth / 2, top + place.Top, CaretWidth, place.Height), 2, 2, Paint);
    }
}
