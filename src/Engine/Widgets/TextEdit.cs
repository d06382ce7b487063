using System.Globalization;

namespace Velkor.Engine.Widgets;

/// <summary>A text being written: the characters, the caret, and what is selected between it and the anchor.</summary>
sealed class TextEdit
{
    public string Text { get; private set; } = "";

    public int Caret { get; private set; }

    public int Anchor { get; private set; }

    public int SelectionStart => Math.Min(Caret, Anchor);

    public int SelectionEnd => Math.Max(Caret, Anchor);

    public string Selected => Text[SelectionStart..SelectionEnd];

    /// <summary>0 sets no limit.</summary>
    public int MaxLength { get; set; }

    public bool IsMultiline { get; set; }

    /// <summary>Says which characters may be written.</summary>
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
        var room = MaxLength > 0 ? MaxLength - Text.Length + Selected.Length : int.MaxValue;
        Replace(SelectionStart, SelectionEnd, accepted.Length > room ? Shorten(accepted, room) : accepted);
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
    public void Step(int way, bool byWord, bool selects)
    {
        var leavesSelection = !selects && !byWord && Caret != Anchor;
        MoveTo(leavesSelection ? way < 0 ? SelectionStart : SelectionEnd : Next(Caret, way, byWord), selects);
    }

    /// <summary>Deletes the selection, or else the next character or word.</summary>
    public void Delete(int way, bool byWord)
    {
        var other = Caret == Anchor ? Next(Caret, way, byWord) : Anchor;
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

    int Next(int position, int way, bool byWord)
    {
        if (!byWord) return way > 0 ? After(position) : Before(position);
        bool IsSpace(int index) => char.IsWhiteSpace(Text[way > 0 ? index : index - 1]);
        var end = way > 0 ? Text.Length : 0;
        while (position != end && IsSpace(position)) position += way;
        while (position != end && !IsSpace(position)) position += way;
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
