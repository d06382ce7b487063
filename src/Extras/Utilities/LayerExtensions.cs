namespace Velkor.Extras.Utilities;

/// <summary>Bit masks of physics layers.</summary>
public static class LayerExtensions
{
    /// <summary>The mask of all layers that this one collides with: those that <paramref name="ignores"/> doesn't exclude.</summary>
    public static int ToLayerCollisionMask(this int layer, Func<int, int, bool> ignores)
    {
        var mask = 0;
        for (var other = 0; other < 32; other++)
            if (!ignores(layer, other)) mask |= 1 << other;
        return mask;
    }

    public static bool ContainsLayer(this int mask, int layer) => (mask & 1 << layer) != 0;
}
