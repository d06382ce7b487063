using System.Numerics;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Games.Match3.Playfield;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3.Effects;

/// <summary>Animates the hammer and the magnet.</summary>
sealed class BoosterAnimations(FieldView field)
{
    const float Size = FieldView.CellSize * 2.3f;
    const float Tilt = 6;

    /// <summary>Swings the hammer, which hits after the given seconds.</summary>
    public void Strike(Cell cell, float seconds)
    {
        var hammer = Add(BoosterType.Hammer, FieldView.CenterOf(cell) + new Vector2(Size * 0.34f, Size * 0.3f));
        hammer.Sequence()
            .Append(hammer.ScaleTo(1, seconds * 0.4f).From(0.3f).Ease(Ease.OutBack))
            .Join(hammer.RotateTo(-38, seconds * 0.65f).From(0))
            .Append(hammer.RotateTo(28, seconds * 0.35f).Ease(Ease.InCubic))
            .Append(hammer.RotateTo(8, 0.12f))
            .Append(hammer.ScaleTo(0, 0.16f).Ease(Ease.InBack))
            .OnComplete(hammer.Node.Destroy);
    }

    /// <summary>Shows the magnet, which shakes while it pulls, and then removes it.</summary>
    public void Pull(Cell cell, float arrival, float seconds)
    {
        var magnet = Add(BoosterType.Magnet, FieldView.CenterOf(cell));
        // Turned upside down, so that its poles point at the tiles.
        magnet.Node.Rotation = 180 - Tilt;
        magnet.ScaleTo(1, arrival).From(0).Ease(Ease.OutBack);
        magnet.Sequence()
            .Interval(arrival)
            .Append(magnet.RotateTo(180 + Tilt, 0.07f).BackAndForth(2 * (int)(seconds / 0.14f)))
            .Append(magnet.ScaleTo(0, 0.2f).Ease(Ease.InBack))
            .OnComplete(magnet.Node.Destroy);
    }

    Image Add(BoosterType type, Vector2 position)
    {
        var tool = Image(Match3Art.PictureOf(type)).Size(Size, Size);
        tool.Node.AnchoredPosition = position;
        tool.Node.SetParent(field.Effects);
        return tool;
    }
}
