/*
 * Scans markup from one '<' to the next and splits it into characters and the spans that format
 * them. Parse passes each possible tag, with the text before it, to TryParseTag, which appends
 * that text and ends its span under the old format before it changes _format. The format is
 * rebuilt from _openTags after each formatting tag. The fields keep their contents after Parse, so
 * an instance serves for one text only.
 */
using System.Globalization;
using System.Text;
using Velkor.Engine.Drawing;

namespace Velkor.Engine.Text;

/// <summary>Parses text with markup tags into characters and formatted spans.</summary>
sealed class MarkupParser
{
    readonly StringBuilder _characters = new();
    readonly List<TextSpan> _spans = [];
    readonly List<(string Name, string Value)> _openTags = [];
    TextSpan _format = new();

    public RichText Parse(string markup)
    {
        var rest = markup.AsSpan();
        while (rest.IndexOf('<') is var start and >= 0)
        {
            // The length includes both brackets and is 0 without a '>'. If a tag is rejected, only
            // its '<' becomes text and the scan continues right behind it, so "a < b <b>c" still
            // finds the tag.
            var length = rest[start..].IndexOf('>') + 1;
            var isTag = length > 0 && TryParseTag(rest[start..][1..(length - 1)], rest[..start]);
            if (!isTag) _characters.Append(rest[..(start + 1)]);
            rest = rest[(start + (isTag ? length : 1))..];
        }
        _characters.Append(rest);
        EndSpan();
        return new RichText(_characters.ToString(), _spans);
    }

    bool TryParseTag(ReadOnlySpan<char> tag, ReadOnlySpan<char> textBefore)
    {
        var equals = tag.IndexOf('=');
        var name = (equals < 0 ? tag : tag[..equals]).Trim().ToString().ToLowerInvariant();
        var value = equals < 0 ? "" : tag[(equals + 1)..].Trim(" \"'").ToString();
        var isEnd = name.StartsWith('/');

        if (name is "sprite" or "sprite index")
        {
            // Accepts digits only. Nothing has been appended yet, so a rejected tag can remain as
            // text.
            if (!int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out var sprite)) return false;
            _characters.Append(textBefore);
            EndSpan();
            _characters.Append(RichText.SpriteMark);
            EndSpan(sprite);
            return true;
        }

        // Applies an opening tag on trial, which also rejects bad values such as "size=big".
        var isKnown = isEnd ? name is "/color" or "/size" or "/b" or "/link" : Apply(_format, name, value) is not null;
        if (!isKnown) return false;
        _characters.Append(textBefore);
        EndSpan();
        if (!isEnd) _openTags.Add((name, value));
        else if (_openTags.FindLastIndex(tag => tag.Name == name[1..]) is var last and >= 0) _openTags.RemoveAt(last);
        // Replays the remaining tags in the order of opening: after "<size=20><size=30></size>"
        // the size is 20 again. Their values were checked when they were opened, so Apply doesn't
        // return null here.
        _format = _openTags.Aggregate(new TextSpan(), (format, tag) => Apply(format, tag.Name, tag.Value)!.Value);
        return true;
    }

    void EndSpan(int? sprite = null)
    {
        // Each span starts where the previous one ended, and empty spans are skipped, so adjacent
        // tags leave no trace.
        var start = _spans.Count > 0 ? _spans[^1].End : 0;
        if (_characters.Length > start)
            _spans.Add(_format with { Start = start, End = _characters.Length, Sprite = sprite });
    }

    static TextSpan? Apply(TextSpan format, string name, string value) => name switch
    {
        "b" => format with { IsBold = true },
        "link" => format with { Link = value },
        "color" when TryParseColor(value, out var color) => format with { Color = color },
        "size" when TryParseSize(value, out var scale, out var extra) => format with { SizeScale = scale, SizeExtra = extra },
        _ => null,
    };

    /// <summary>
    /// FromName returns a colour even for an unknown name, so IsKnownColor decides.
    /// </summary>
    static bool TryParseColor(string value, out Color color)
    {
        if (Color.TryParse(value, out color)) return true;
        var named = System.Drawing.Color.FromName(value);
        color = new Color(named.R / 255f, named.G / 255f, named.B / 255f);
        return named.IsKnownColor;
    }

    // "60" is the font size itself, "80%" is relative to the style's size, and "+10" or "-10" is added to it.
    static bool TryParseSize(string value, out float scale, out float extra)
    {
        var isNumber = float.TryParse(value.TrimEnd('%'), CultureInfo.InvariantCulture, out var number);
        // ShapedText multiplies the style's size by scale and adds extra. For a style size of 40,
        // "60" gives 0 + 60, "80%" gives 32 + 0, and "-10" gives 40 - 10.
        var isAbsolute = !value.StartsWith('+') && !value.StartsWith('-');
        (scale, extra) = value.EndsWith('%') ? (number / 100, 0f) : (isAbsolute ? 0f : 1f, number);
        return isNumber && float.IsFinite(number);
    }
}
