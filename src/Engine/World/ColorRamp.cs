using Velkor.Engine.Drawing;

namespace Velkor.Engine.World;

static class ColorRamp
{
    /// <summary>The colour at <paramref name="t"/> (0 to 1) of a row in which each flows into the next.</summary>
    public static Color At(this Color[] colors, float t)
    {
        if (colors.Length == 1) return colors[0];
        var way = Math.Clamp(t, 0, 1) * (colors.Length - 1);
        var index = Math.Min((int)way, colors.Length - 2);
        return Color.Lerp(colors[index], colors[index + 1], way - index);
    }
}
