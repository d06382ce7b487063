using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Art;
using Velkor.Engine.Drawing;
using Velkor.Engine.World;
using Velkor.Zentrix.Games.Blocks.Rules;

namespace Velkor.Zentrix.Games.Blocks.Playfield;

/// <summary>
/// Animates blocks that are removed from the field: they light up, jump, and fall out of sight. A beam of light marks each full line.
/// </summary>
public sealed class DestroyedBlocksView : Graphic
{
    const float JumpSpeed = 9;
    const float SidewaysSpeed = 4;
    const float SpinSpeed = 500;
    const float Gravity = 26;
    const float FadeStart = 0.3f;
    const float Lifetime = 0.8f;
    const int SparksPerBlock = 4;
    const float BeamLifetime = 0.3f;

    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    static readonly SKRect Square = new(-0.5f, -0.5f, 0.5f, 0.5f);

    static readonly ParticleStyle SparkStyle = new()
    {
        Picture = Shapes.Sparkle,
        Glows = true,
        Area = ParticleArea.Box(0.8f, 0.8f),
        Speed = new(1, 6),
        Drag = 3,
        Gravity = new(0, -4),
        Size = new(0.12f, 0.38f),
        Spin = new(-200, 200),
        Lifetime = new(0.3f, 0.8f),
        Colors = [Palette.GoldLight, Palette.White, Palette.Soft],
        SizeOverLife = new(new(0, 1), new(0.3f, 0.9f), new(1, 0)),
    };

    readonly Picture _light = Pictures.Find("Blocks/glow");
    readonly Particles _sparks = new() { Style = SparkStyle };
    readonly SKPaint _paint = new();
    readonly List<Piece> _pieces = [];
    readonly List<Beam> _beams = [];

    /// <summary>The block stays in place during the delay.</summary>
    public void Throw(Picture sprite, Vector2 position, float delay)
    {
        var up = (0.5f + Random.Shared.NextSingle() / 2) * JumpSpeed;
        var sideways = (Random.Shared.NextSingle() * 2 - 1) * SidewaysSpeed;
        var spin = Random.Shared.Next(2) == 0 ? SpinSpeed : -SpinSpeed;
        // The age starts below 0 even without a delay, since the sparks are emitted when it reaches 0.
        _pieces.Add(new(sprite, position, new(sideways, up), spin, Age: -delay - 0.01f));
    }

    /// <summary>Lights up a line from one cell to another.</summary>
    public void Flash(Vector2 from, Vector2 to) => _beams.Add(new((from + to) / 2, IsUpright: from.X == to.X, Age: 0));

    protected override void OnCreated() => new Node("Sparks") { Parent = Node }.Add(_sparks);

    protected override void OnUpdate()
    {
        if (_pieces.Count == 0 && _beams.Count == 0) return;
        for (var i = _beams.Count - 1; i >= 0; i--)
        {
            _beams[i] = _beams[i] with { Age = _beams[i].Age + App.Clock.DeltaTime };
            if (_beams[i].Age >= BeamLifetime) _beams.RemoveAt(i);
        }

        for (var i = _pieces.Count - 1; i >= 0; i--)
        {
            var piece = _pieces[i] with { Age = _pieces[i].Age + App.Clock.DeltaTime };
            if (_pieces[i].Age < 0 && piece.Age >= 0) Spark(piece.Position);
            _pieces[i] = piece;
            if (piece.Age >= Lifetime) _pieces.RemoveAt(i);
        }

        Redraw();
    }

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        var pixels = Math.Max(1, (int)MathF.Round(PixelScale));
        foreach (var piece in _pieces) Draw(canvas, piece, pixels);
        foreach (var beam in _beams) Draw(canvas, beam);
    }

    protected override void OnDestroyed() => _paint.Dispose();

    void Spark(Vector2 position)
    {
        _sparks.Node.Position = position;
        _sparks.Emit(SparksPerBlock);
    }

    /// <summary>The beam extends beyond the field and gets thinner.</summary>
    void Draw(SKCanvas canvas, in Beam beam)
    {
        var remaining = 1 - beam.Age / BeamLifetime;
        var size = new Vector2(Field.Side * (1.5f - 0.4f * remaining * remaining), 1.8f * remaining);
        if (beam.IsUpright) size = new(size.Y, size.X);
        _paint.Color = Color.White.WithAlpha(remaining);
        // Alpha blending: additive blending takes five times as long.
        canvas.DrawImage(Shapes.Glow.At(64, 64, Palette.GoldLight), SKRect.Create(beam.Middle.X - size.X / 2, -beam.Middle.Y - size.Y / 2, size.X, size.Y), Smooth, _paint);
    }

    void Draw(SKCanvas canvas, in Piece piece, int pixels)
    {
        var time = Math.Max(0, piece.Age);
        var position = piece.Position + piece.Speed * time - new Vector2(0, Gravity * time * time / 2);
        var alpha = 1 - Math.Clamp((time - FadeStart) / (Lifetime - FadeStart), 0, 1);

        canvas.Save();
        canvas.Translate(position.X, -position.Y);
        canvas.RotateDegrees(piece.Spin * time);
        // Shrinks, as if it fell away from the player.
        canvas.Scale(1 - 0.6f * time / Lifetime);
        _paint.Color = Color.White.WithAlpha(alpha);
        canvas.DrawImage(piece.Sprite.At(pixels, pixels), Square, Smooth, _paint);
        var light = Math.Clamp(1 - Math.Abs(piece.Age) / 0.12f, 0, 1);
        if (light > 0)
        {
            _paint.Color = Color.White.WithAlpha(light * 0.9f);
            canvas.DrawImage(_light.At(pixels, pixels), Square, Smooth, _paint);
        }

        canvas.Restore();
    }

    readonly record struct Beam(Vector2 Middle, bool IsUpright, float Age);

    readonly record struct Piece(Picture Sprite, Vector2 Position, Vector2 Speed, float Spin, float Age);
}
