/*
 * Tests building a collision mask from a predicate that names ignored layer pairs.
 */
using Velkor.Extras.Utilities;

namespace Extras.Tests.Utilities;

public sealed class LayerExtensionsTests
{
    [Fact]
    public void A_mask_holds_the_layers_that_are_not_ignored()
    {
        // For layer 1 the predicate holds only for 31, so bits 0 to 30 are set, which is
        // int.MaxValue.
        var mask = 1.ToLayerCollisionMask((layer, other) => layer + other == 32);
        Assert.Equal((true, false, int.MaxValue), (mask.ContainsLayer(30), mask.ContainsLayer(31), mask));
    }
}
