/*
 * Tests the collision mask of a layer against the ignore settings of the physics system in a
 * headless game.
 */
using Velkor.Engine;
using Velkor.Framework.Unused.Utilities;

namespace Framework.Tests.Unused.Utilities;

public sealed class LayerExtensionsTests
{
    [Fact]
    public void A_mask_holds_the_layers_that_are_not_ignored()
    {
        using var game = new Headless();
        App.Physics.Ignore(1, 31);
        Assert.Equal((true, false), (1.ToLayerCollisionMask().ContainsLayer(30), 1.ToLayerCollisionMask().ContainsLayer(31)));
        // Ignoring works in both directions, so the mask of 31 lacks layer 1, whose bit is worth
        // 2. The & removes bit 31, the sign bit, from the comparison.
        Assert.Equal(int.MaxValue - 2, 31.ToLayerCollisionMask() & int.MaxValue);
    }
}
