using Velkor.Engine.Drawing;

namespace Velkor.Engine.World;

static class ColorRamp
{
    /// <summary>Interpolates between the colors; <paramref name="t"/> goes from 0 to 1.</summary>
    public static Color At(this Color[] colors, float t)
    {
        if (colors.Length == 1) return colors[0];
        var position = Math.Clamp(t, 0, 1) * (colors.Length - 1);
        var index = Math.Min((int)position, colors.Length - 2);
        return Color.Lerp(colors[index], colors[index + 1], position - index);
    }
}
