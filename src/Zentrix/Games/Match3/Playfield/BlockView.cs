using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3.Playfield;

/// <summary>A block that can be seen. It stays the same one while it moves from cell to cell.</summary>
public sealed class BlockView : Component
{
    // Cells a second, each second: heavy, but not too fast to be followed.
    const float Gravity = 62;

    readonly Image _picture = new();
    readonly Image _mark = new();

    public BlockView()
    {
        var node = new Node("Block") { SizeDelta = new(FieldView.CellSize) };
        node.Add(_picture);
        node.Add(_mark);
        node.Add(this);
    }

    public Block Block
    {
        get;
        set
        {
            field = value;
            Identity = new();
            _picture.Picture = Match3Art.PictureOf(value.Color);
            _mark.Picture = Match3Art.MarkOf(value.Type);
        }
    }

    /// <summary>Another one for each block that it shows, since views come back for new blocks.</summary>
    public object? Identity { get; private set; }

    /// <summary>How many seconds a fall over so many cells takes.</summary>
    public static float FallTime(int cells) => MathF.Sqrt(2 * cells / Gravity);

    /// <summary>Whatever it is doing, from now on it rests there.</summary>
    public void Rest(Vector2 place)
    {
        App.Tweens.Kill(Node);
        Node.AnchoredPosition = place;
        Node.Scale = Vector2.One;
        Node.Rotation = 0;
        Node.SortingOrder = 0;
        _picture.Color = _mark.Color = Color.White;
    }

    /// <summary>Passes the other one above it or below it.</summary>
    public void Glide(Vector2 place, float seconds, bool isAbove)
    {
        App.Tweens.Kill(Node);
        Node.SortingOrder = isAbove ? 1 : 0;
        Node.Rotation = 0;
        this.MoveTo(place, seconds).Ease(Ease.InOutQuad);
        this.Sequence()
            .Append(this.ScaleTo(isAbove ? 1.16f : 0.86f, seconds / 2))
            .Append(this.ScaleTo(1, seconds / 2).Ease(Ease.InQuad))
            .OnComplete(() => Node.SortingOrder = 0);
    }

    /// <summary>Comes as far as it gets, and has to go back.</summary>
    public void GlideBack(Vector2 home, Vector2 goal, float seconds)
    {
        App.Tweens.Kill(Node);
        (Node.Scale, Node.Rotation) = (Vector2.One, 0);
        this.Sequence()
            .Append(this.MoveTo(Vector2.Lerp(home, goal, 0.55f), seconds * 0.4f))
            .Append(this.MoveTo(home, seconds * 0.6f).Ease(Ease.OutBack));
    }

    /// <summary>Falls faster and faster, and gives a little when it lands.</summary>
    public void Fall(Vector2 place, int cells, float delay)
    {
        var force = Math.Min(1, cells / 5f);
        this.Sequence()
            .Interval(delay)
            .Append(this.MoveTo(place, FallTime(cells)).Ease(Ease.InQuad))
            .Append(this.ScaleTo(new Vector2(1 + 0.1f + 0.1f * force, 1 - 0.1f - 0.12f * force), 0.06f))
            .Join(this.MoveTo(place - new Vector2(0, 6 + 8 * force), 0.06f))
            .Append(this.ScaleTo(new Vector2(1 - 0.05f * force, 1 + 0.07f * force), 0.08f).Ease(Ease.InOutQuad))
            .Join(this.MoveTo(place + new Vector2(0, 9 * force), 0.08f).Ease(Ease.InOutQuad))
            .Append(this.ScaleTo(1, 0.1f).Ease(Ease.InOutQuad))
            .Join(this.MoveTo(place, 0.1f).Ease(Ease.InQuad));
    }

    /// <summary>Is about to go off.</summary>
    public void Swell(float seconds)
    {
        Node.SortingOrder = 1;
        this.ScaleTo(1.35f, seconds).Ease(Ease.OutBack);
    }

    /// <summary>Feels that something is coming.</summary>
    public void Tremble(float seconds) => this.ShakeRotation(9, seconds, 22);

    /// <summary>Swells and is gone.</summary>
    public void Pop(Action gone)
    {
        App.Tweens.Kill(Node);
        _picture.FadeTo(0, 0.2f).Ease(Ease.InQuad);
        _mark.FadeTo(0, 0.2f).Ease(Ease.InQuad);
        this.Sequence()
            .Append(this.ScaleTo(1.28f, 0.1f))
            .Append(this.ScaleTo(0.5f, 0.12f).Ease(Ease.InQuad))
            .OnComplete(gone);
    }

    /// <summary>Is drawn into another one that grows out of both.</summary>
    public void Merge(Vector2 place, float seconds, Action gone)
    {
        App.Tweens.Kill(Node);
        this.MoveTo(place, seconds).Ease(Ease.InBack);
        this.ScaleTo(0.55f, seconds).Ease(Ease.InCubic).OnComplete(gone);
    }

    /// <summary>Whirls to the middle of the field.</summary>
    public void Gather(float seconds)
    {
        App.Tweens.Kill(Node);
        this.MoveTo(Node.AnchoredPosition * 0.12f, seconds).Ease(Ease.InBack);
        this.RotateTo(200, seconds).Ease(Ease.InQuad);
        this.ScaleTo(0.5f, seconds).Ease(Ease.InQuad);
    }

    /// <summary>Whirls out of it to a new place.</summary>
    public void Scatter(Vector2 place, float seconds)
    {
        App.Tweens.Kill(Node);
        this.MoveTo(place, seconds).Ease(Ease.OutBack);
        this.RotateTo(0, seconds).From(-160);
        this.ScaleTo(1, seconds);
    }

    public void Appear() => this.Sequence()
        .Append(this.ScaleTo(1.38f, 0.13f).From(0.4f))
        .Append(this.ScaleTo(1, 0.2f).Ease(Ease.OutBack));
}
