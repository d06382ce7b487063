using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3.Playfield;

/// <summary>The view of a tile, which moves with it from cell to cell.</summary>
public sealed class TileView : Component
{
    // In cells per second squared; slow enough for the eye to follow.
    const float Gravity = 62;

    readonly Image _picture = new();
    readonly Image _mark = new();

    public TileView()
    {
        var node = new Node("Tile") { SizeDelta = new(FieldView.CellSize) };
        node.Add(_picture);
        node.Add(_mark);
        node.Add(this);
    }

    public Tile Tile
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

    /// <summary>Is different for each tile that the view shows, since views are pooled and reused.</summary>
    public object? Identity { get; private set; }

    /// <summary>The seconds that a fall over a number of cells takes.</summary>
    public static float FallTime(int cells) => MathF.Sqrt(2 * cells / Gravity);

    /// <summary>Stops all animations, and puts the tile at a position.</summary>
    public void PlaceAt(Vector2 position)
    {
        App.Tweens.Kill(Node);
        Node.AnchoredPosition = position;
        Node.Scale = Vector2.One;
        Node.Rotation = 0;
        Node.SortingOrder = 0;
        _picture.Color = _mark.Color = Color.White;
    }

    /// <summary>Moves to the neighboring cell, in front of or behind the other tile.</summary>
    public void Glide(Vector2 position, float seconds, bool isInFront)
    {
        App.Tweens.Kill(Node);
        Node.SortingOrder = isInFront ? 1 : 0;
        Node.Rotation = 0;
        this.MoveTo(position, seconds).Ease(Ease.InOutQuad);
        this.Sequence()
            .Append(this.ScaleTo(isInFront ? 1.16f : 0.86f, seconds / 2))
            .Append(this.ScaleTo(1, seconds / 2).Ease(Ease.InQuad))
            .OnComplete(() => Node.SortingOrder = 0);
    }

    /// <summary>Moves part of the way and back, for an invalid swap.</summary>
    public void GlideBack(Vector2 home, Vector2 goal, float seconds)
    {
        App.Tweens.Kill(Node);
        (Node.Scale, Node.Rotation) = (Vector2.One, 0);
        this.Sequence()
            .Append(this.MoveTo(Vector2.Lerp(home, goal, 0.55f), seconds * 0.4f))
            .Append(this.MoveTo(home, seconds * 0.6f).Ease(Ease.OutBack));
    }

    /// <summary>Falls with acceleration, and squashes a little when it lands.</summary>
    public void Fall(Vector2 position, int cells, float delay)
    {
        var force = Math.Min(1, cells / 5f);
        this.Sequence()
            .Interval(delay)
            .Append(this.MoveTo(position, FallTime(cells)).Ease(Ease.InQuad))
            .Append(this.ScaleTo(new Vector2(1 + 0.1f + 0.1f * force, 1 - 0.1f - 0.12f * force), 0.06f))
            .Join(this.MoveTo(position - new Vector2(0, 6 + 8 * force), 0.06f))
            .Append(this.ScaleTo(new Vector2(1 - 0.05f * force, 1 + 0.07f * force), 0.08f).Ease(Ease.InOutQuad))
            .Join(this.MoveTo(position + new Vector2(0, 9 * force), 0.08f).Ease(Ease.InOutQuad))
            .Append(this.ScaleTo(1, 0.1f).Ease(Ease.InOutQuad))
            .Join(this.MoveTo(position, 0.1f).Ease(Ease.InQuad));
    }

    /// <summary>Grows before it goes off.</summary>
    public void Swell(float seconds)
    {
        Node.SortingOrder = 1;
        this.ScaleTo(1.35f, seconds).Ease(Ease.OutBack);
    }

    /// <summary>Shakes until the blast reaches it.</summary>
    public void Tremble(float seconds) => this.ShakeRotation(9, seconds, 22);

    /// <summary>Grows briefly, then disappears.</summary>
    public void Pop(Action finished)
    {
        App.Tweens.Kill(Node);
        _picture.FadeTo(0, 0.2f).Ease(Ease.InQuad);
        _mark.FadeTo(0, 0.2f).Ease(Ease.InQuad);
        this.Sequence()
            .Append(this.ScaleTo(1.28f, 0.1f))
            .Append(this.ScaleTo(0.5f, 0.12f).Ease(Ease.InQuad))
            .OnComplete(finished);
    }

    /// <summary>Shrinks while it moves to the point where tiles merge.</summary>
    public void Merge(Vector2 position, float seconds, Action finished)
    {
        App.Tweens.Kill(Node);
        this.MoveTo(position, seconds).Ease(Ease.InBack);
        this.ScaleTo(0.55f, seconds).Ease(Ease.InCubic).OnComplete(finished);
    }

    /// <summary>Spins to the middle of the field.</summary>
    public void Gather(float seconds)
    {
        App.Tweens.Kill(Node);
        this.MoveTo(Node.AnchoredPosition * 0.12f, seconds).Ease(Ease.InBack);
        this.RotateTo(200, seconds).Ease(Ease.InQuad);
        this.ScaleTo(0.5f, seconds).Ease(Ease.InQuad);
    }

    /// <summary>Spins from the middle to a new cell.</summary>
    public void Scatter(Vector2 position, float seconds)
    {
        App.Tweens.Kill(Node);
        this.MoveTo(position, seconds).Ease(Ease.OutBack);
        this.RotateTo(0, seconds).From(-160);
        this.ScaleTo(1, seconds);
    }

    public void Appear() => this.Sequence()
        .Append(this.ScaleTo(1.38f, 0.13f).From(0.4f))
        .Append(this.ScaleTo(1, 0.2f).Ease(Ease.OutBack));
}
