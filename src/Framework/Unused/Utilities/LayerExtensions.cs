namespace Velkor.Framework.Unused.Utilities;

/// <summary>Sets of physics layers, with one bit for each.</summary>
public static class LayerExtensions
{
    /// <summary>All layers that this one doesn't ignore; whoever moves the bodies says which it does.</summary>
    public static int ToLayerCollisionMask(this int layer, Func<int, int, bool> ignores)
    {
        var mask = 0;
        for (var other = 0; other < 32; other++)
            if (!ignores(layer, other)) mask |= 1 << other;
        return mask;
    }

    public static bool ContainsLayer(this int mask, int layer) => (mask & 1 << layer) != 0;
}
