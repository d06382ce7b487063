using System.Globalization;

namespace Velkor.Engine.Widgets;

/// <summary>The editing state of a text field: the text, the caret, and the selection between the caret and its anchor.</summary>
sealed class TextEdit
{
    public string Text { get; private set; } = "";

    public int Caret { get; private set; }

    public int Anchor { get; private set; }

    public int SelectionStart => Math.Min(Caret, Anchor);

    public int SelectionEnd => Math.Max(Caret, Anchor);

    public string Selected => Text[SelectionStart..SelectionEnd];

    /// <summary>0 means no limit.</summary>
    public int MaxLength { get; set; }

    public bool IsMultiline { get; set; }

    /// <summary>Returns whether a character may be typed; null allows all.</summary>
    public Func<char, bool>? Accepts { get; set; }

    public void SetText(string text)
    {
        Text = "";
        (Caret, Anchor) = (0, 0);
        Insert(text);
    }

    /// <summary>Replaces the selection with the accepted characters of the text, up to <see cref="MaxLength"/>.</summary>
    public void Insert(string text)
    {
        var accepted = new string([.. text.Where(IsAccepted)]);
        var available = MaxLength > 0 ? MaxLength - Text.Length + Selected.Length : int.MaxValue;
        Replace(SelectionStart, SelectionEnd, accepted.Length > available ? Shorten(accepted, available) : accepted);
    }

    public void MoveTo(int position, bool selects)
    {
        Caret = Math.Clamp(position, 0, Text.Length);
        if (!selects) Anchor = Caret;
    }

    public void Select(int start, int end) => (Anchor, Caret) = (start, end);

    /// <summary>
    /// Moves the caret by one character or word. Without <paramref name="selects"/>, a step by one character only moves it to the start or
    /// end of the selection, if there is one.
    /// </summary>
    public void Step(int direction, bool byWord, bool selects)
    {
        var leavesSelection = !selects && !byWord && Caret != Anchor;
        MoveTo(leavesSelection ? direction < 0 ? SelectionStart : SelectionEnd : Next(Caret, direction, byWord), selects);
    }

    /// <summary>Deletes the selection, or else the next character or word.</summary>
    public void Delete(int direction, bool byWord)
    {
        var other = Caret == Anchor ? Next(Caret, direction, byWord) : Anchor;
        Replace(Math.Min(Caret, other), Math.Max(Caret, other), "");
    }

    public void SelectWordAt(int position)
    {
        var start = position;
        while (start > 0 && !char.IsWhiteSpace(Text[start - 1])) start--;
        while (position < Text.Length && !char.IsWhiteSpace(Text[position])) position++;
        Select(start, position);
    }

    bool IsAccepted(char character) =>
        (!char.IsControl(character) || (IsMultiline && character == '\n')) && Accepts?.Invoke(character) != false;

    int Next(int position, int direction, bool byWord)
    {
        if (!byWord) return direction > 0 ? After(position) : Before(position);
        bool IsSpace(int index) => char.IsWhiteSpace(Text[direction > 0 ? index : index - 1]);
        var end = direction > 0 ? Text.Length : 0;
        while (position != end && IsSpace(position)) position += direction;
        while (position != end && !IsSpace(position)) position += direction;
        return position;
    }

    int After(int position) =>
        position < Text.Length ? position + StringInfo.GetNextTextElementLength(Text, position) : position;

    int Before(int position)
    {
        var before = 0;
        for (var next = 0; next < position; next = After(next)) before = next;
        return before;
    }

    void Replace(int start, int end, string text)
    {
        Text = string.Concat(Text.AsSpan(0, start), text, Text.AsSpan(end));
        Caret = Anchor = start + text.Length;
    }

    // Never splits a surrogate pair.
    static string Shorten(string text, int length) =>
        text[..(length > 0 && char.IsHighSurrogate(text[length - 1]) ? length - 1 : Math.Max(0, length))];
}
