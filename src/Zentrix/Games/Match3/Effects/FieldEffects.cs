/*
 * Shows short-lived lights above the field. Most effects create nodes below field.Effects, animate
 * them and destroy them when the animation completes, so callers need not clean up. Particles work
 * differently: each cell keeps one emitter, which Break and Spark share through Emit. Flash, Wave,
 * Shine and Rocket get their pictures from Add, while Trail, Rockets and Bolt combine several
 * effects.
 */
using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Art;
using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;
using Velkor.Engine.World;
using Velkor.Zentrix.Games.Match3.Playfield;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3.Effects;

/// <summary>Light effects above the field, for tiles, special tiles and boosters.</summary>
sealed class FieldEffects
{
    const float CellSize = FieldView.CellSize;

    /// <summary>
    /// White even at zero alpha, so that gradients fade without turning dark.
    /// </summary>
    static readonly SKColor Clear = SKColors.White.WithAlpha(0);

    /// <summary>
    /// Made once for each color of the game; Break throws for a color that isn't in
    /// Match3Content.Colors.
    /// </summary>
    static readonly Dictionary<TileColor, ParticleStyle> Shards = Match3Content.Colors.ToDictionary(color => color, ShardsOf);

    /// <summary>
    /// No burst of its own, since Emit gives the number of particles.
    /// </summary>
    static readonly ParticleStyle Sparks = ParticleStyles.Sparks(CellSize * 0.9f, Palette.White, Palette.GoldLight, Palette.Gold) with { Burst = 0 };

    static readonly Picture Ring = Picture.Draw(256, 256, canvas =>
    {
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        // Empty up to 0.45 of the radius, brightest at 0.9 and clear again at 1, so the ring has
        // no hard rim and the corners of the square stay empty.
        paint.Shader = SKShader.CreateRadialGradient(
            new(128, 128), 128, [Clear, new(255, 255, 255, 50), SKColors.White, Clear], [0.45f, 0.78f, 0.9f, 1], SKShaderTileMode.Clamp);
        canvas.DrawRect(0, 0, 256, 256, paint);
    });

    /// <summary>A beam of light that fades out toward its ends and edges.</summary>
    static readonly Picture Beam = Picture.Draw(256, 32, canvas =>
    {
        using var paint = new SKPaint();
        using var across = SKShader.CreateLinearGradient(default, new(0, 32), [Clear, SKColors.White, Clear], SKShaderTileMode.Clamp);
        using var along = SKShader.CreateLinearGradient(
            default, new(256, 0), [Clear, SKColors.White, SKColors.White, Clear], [0, 0.12f, 0.88f, 1], SKShaderTileMode.Clamp);
        // DstIn multiplies the first gradient by the alpha of the second. Where both are at half,
        // a quarter of the light is left.
        paint.Shader = SKShader.CreateCompose(across, along, SKBlendMode.DstIn);
        canvas.DrawRect(0, 0, 256, 32, paint);
    });

    readonly FieldView _field;
    readonly Dictionary<Cell, Particles> _emitters = [];

    /// <summary>Hides rockets outside the field.</summary>
    readonly Node _rocketMask;

    public FieldEffects(FieldView field)
    {
        _field = field;
        // Every cell gets its emitter here, so Emit can look it up without a check.
        foreach (var cell in TileField.Cells)
            _emitters[cell] = new Node("Shards") { AnchoredPosition = FieldView.CenterOf(cell), Parent = field.Effects }.Add(new Particles { Style = Sparks });
        _rocketMask = field.Effects.AddChild("Rockets").Fill().Masked();
    }

    /// <summary>Breaks a tile into pieces of its color.</summary>
    public void Break(Cell cell, TileColor color, int pieces = 9) => Emit(cell, Shards[color], pieces);

    /// <param name="size">The width of the light in cells.</param>
    public void Flash(Cell cell, Color color, float size = 2.2f, float seconds = 0.3f)
    {
        var light = Add(Shapes.Glow, cell, color);
        // The picture is one cell wide, so the scale is the width in cells: by default it grows
        // from 0.88 to 2.2.
        light.ScaleTo(size, seconds).From(size * 0.4f);
        light.FadeTo(0, seconds).Ease(Ease.InQuad).OnComplete(light.Node.Destroy);
    }

    /// <inheritdoc cref="Flash"/>
    public void Wave(Cell cell, Color color, float size, float seconds = 0.42f)
    {
        var ring = Add(Ring, cell, color);
        ring.ScaleTo(size, seconds).From(size * 0.12f).Ease(Ease.OutCubic);
        ring.FadeTo(0, seconds).Ease(Ease.InQuad).OnComplete(ring.Node.Destroy);
    }

    /// <summary>Shows a flash of light between two swapped tiles.</summary>
    public void Trail(Cell from, Cell to)
    {
        var delta = FieldView.CenterOf(to) - FieldView.CenterOf(from);
        // The beam lies on the midpoint and turns with the swap: a move straight up gives 90
        // degrees.
        Shine(FieldView.CenterOf(from) + delta / 2, new(CellSize * 2.6f, CellSize * 0.7f), float.RadiansToDegrees(MathF.Atan2(delta.Y, delta.X)), Palette.White);
        Spark(to, 6);
    }

    /// <summary>Highlights each line of a match while its tiles merge.</summary>
    public void HighlightMatch(IEnumerable<Cell> match, TileColor color, float seconds)
    {
        // Groups by column and by row; the -1 gives both kinds of key the same type. An L of five
        // cells yields one column and one row of three, and the groups of a single cell are
        // dropped.
        foreach (var line in match.GroupBy(cell => (cell.X, -1)).Concat(match.GroupBy(cell => (-1, cell.Y))).Where(line => line.Count() > 1))
        {
            // One coordinate is the same along a line, so the sum of both finds its two ends.
            var (first, last) = (FieldView.CenterOf(line.MinBy(cell => cell.X + cell.Y)), FieldView.CenterOf(line.MaxBy(cell => cell.X + cell.Y)));
            var fade = new FadeGroup();
            // The centers of the ends are one cell less apart than the line is long, so a cell is
            // added: three in a row get a plate of 3 by 1.
            var plate = new Node("Plate") { SizeDelta = last - first + new Vector2(CellSize), AnchoredPosition = (first + last) / 2, Parent = _field.Effects }
                .On(new PanelStyle { Fill = Match3Art.LightOf(color).WithAlpha(0.7f), Radius = CornerRadius.Card, BorderColor = Palette.White, BorderWidth = 5 }).With(fade);
            // Lasts one and a half times the given seconds, as fading out takes twice as long as
            // fading in.
            plate.Sequence()
                .Append(fade.FadeTo(1, seconds / 2).From(0))
                .Append(fade.FadeTo(0, seconds))
                .OnComplete(plate.Destroy);
        }
    }

    /// <summary>Launches two rockets in opposite directions, with a beam between them.</summary>
    public void Rockets(Cell cell, bool isHorizontal, float cellsPerSecond)
    {
        var angle = isHorizontal ? 0 : 90;
        // The beam spans the whole row or column, so it is centered on the field and not on the
        // cell that went off.
        var middle = isHorizontal ? cell with { X = TileField.Side / 2 } : cell with { Y = TileField.Side / 2 };
        Shine(FieldView.CenterOf(middle), new((TileField.Side + 1) * CellSize, CellSize * 0.95f), angle, Palette.GoldLight);
        // Has to follow Shine, which adds its beam to the same parent and would otherwise cover
        // the rockets.
        _rocketMask.BringToFront();
        Rocket(cell, angle, cellsPerSecond);
        Rocket(cell, angle + 180, cellsPerSecond);
    }

    public void Bolt(Cell from, Cell to, Color color)
    {
        new Bolt(FieldView.CenterOf(from), FieldView.CenterOf(to), color).Node.SetParent(_field.Effects);
        // Slightly longer than the bolt's 0.2 seconds, so the target still glows when the bolt is
        // gone.
        Flash(to, color, 1.9f, 0.22f);
    }

    public void Spark(Cell cell, int count) => Emit(cell, Sparks, count);

    /// <summary>Shakes the whole field.</summary>
    public void Shake(float strength, float seconds = 0.3f) => _field.ShakePosition(strength, seconds, 28);

    static ParticleStyle ShardsOf(TileColor color)
    {
        var light = Match3Art.LightOf(color);
        return ParticleStyles.Shatter(CellSize * 0.62f, light, light.Lighter(0.45f), light.Darker(0.15f)) with { Burst = 0, Lifetime = new(0.3f, 0.6f) };
    }

    void Shine(Vector2 middle, Vector2 size, float angle, Color color)
    {
        // The cell is only a placeholder, because the next line sets the position along with size
        // and rotation.
        var beam = Add(Beam, default, color);
        (beam.Node.AnchoredPosition, beam.Node.SizeDelta, beam.Node.Rotation) = (middle, size, angle);
        // Stretches to its full length while it shrinks to 15% of its thickness.
        beam.ScaleTo(new Vector2(1, 0.15f), 0.42f).From(new Vector2(0.3f, 1)).Ease(Ease.OutCubic);
        beam.FadeTo(0, 0.42f).Ease(Ease.InQuad).OnComplete(beam.Node.Destroy);
    }

    void Rocket(Cell cell, float angle, float cellsPerSecond)
    {
        // Far enough to leave the field from any cell.
        const int Cells = TileField.Side + 1;
        // The same angle turns the picture and gives the direction: 0 flies right, 90 up, and
        // adding 180 reverses it.
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        var rocket = Add(Shapes.Streak, cell, Palette.White);
        (rocket.Node.SizeDelta, rocket.Node.Rotation) = (new(CellSize * 2.1f, CellSize * 0.42f), angle);
        // Add puts it directly below the effects, where it would stay visible outside the field.
        rocket.Node.SetParent(_rocketMask);
        // Distance divided by speed, with linear easing, keeps the rocket at cellsPerSecond all
        // the way: 10 cells at 20 per second take half a second.
        rocket.MoveBy(new Vector2(cos, sin) * Cells * CellSize, Cells / cellsPerSecond).Ease(Ease.Linear).OnComplete(rocket.Node.Destroy);
    }

    void Emit(Cell cell, ParticleStyle style, int count)
    {
        var emitter = _emitters[cell];
        // Set each time, since the cell's last particles may have been of the other kind or
        // another color.
        emitter.Style = style;
        emitter.Emit(count);
    }

    // The picture is rendered at the size of one cell and scaled up, since soft lights need no higher resolution.
    Image Add(Picture picture, Cell cell, Color color)
    {
        var image = Image(picture).Tint(color);
        (image.Node.SizeDelta, image.Node.AnchoredPosition) = (new(CellSize), FieldView.CenterOf(cell));
        image.Node.SetParent(_field.Effects);
        return image;
    }
}
