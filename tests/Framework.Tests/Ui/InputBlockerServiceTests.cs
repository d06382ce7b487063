/*
 * Tests that an overlay node is active while more blocks have been requested than released.
 */
using Velkor.Engine.Nodes;
using Velkor.Framework.Ui;

namespace Framework.Tests.Ui;

public sealed class InputBlockerServiceTests
{
    /// <summary>
    /// The count may fall below zero. In "-+" the early release cancels the later request, -1 + 1 =
    /// 0, so nothing is blocked; "-++" ends at 1 and blocks.
    /// </summary>
    [Theory]
    [InlineData("+", true)]
    [InlineData("++-", true)]
    [InlineData("++--", false)]
    [InlineData("-+", false)]
    [InlineData("-++", true)]
    public void Blocks_while_somebody_needs_it(string calls, bool isBlocked)
    {
        var overlay = new Node { Active = false };
        var service = new InputBlockerService(new() { BlockInputView = overlay });

        foreach (var call in calls)
            if (call == '+') service.Increase("test");
            else service.Decrease("test");

        Assert.Equal(isBlocked, overlay.Active);
    }
}
