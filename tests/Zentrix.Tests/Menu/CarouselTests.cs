/*
 * Drives a four-page carousel with a simulated pointer and checks which page it ends on. Each case
 * starts at page 1, goes through its drags without letting go, then releases and runs half a
 * second before the page is expected at X 0. Page changes are logged as they happen, so -0.6
 * followed by 0.6 must report both 2 and 1.
 */
using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Zentrix.Menu;

namespace Zentrix.Tests.Menu;

public sealed class CarouselTests
{
    /// <summary>Drags from the second of four pages, in page widths; then the expected page, and the page changes that were reported.</summary>
    [Theory]
    [InlineData(new[] { -0.4f }, 1, new int[0])]
    [InlineData(new[] { -0.6f }, 2, new[] { 2 })]
    [InlineData(new[] { -0.6f, 0.6f }, 1, new[] { 2, 1 })]
    [InlineData(new[] { 0.9f, 0.9f, 0.9f }, 0, new[] { 0 })]
    [InlineData(new[] { -0.9f, -0.9f, -0.9f }, 3, new[] { 2, 3 })]
    public void A_drag_turns_pages_under_the_finger_and_stops_at_the_ends(float[] drags, int page, int[] reported)
    {
        using var game = new Headless();
        var carousel = new TabsCarousel([.. Enumerable.Range(0, 4).Select(i => new Node($"{i}").Fill())]);
        carousel.Node.SetParent(App.Scenes.Active.Root);
        carousel.Show(1);
        game.Run(0.5);
        var changes = new List<int>();
        carousel.PageTurned += () => changes.Add(carousel.Current);

        var position = new Vector2(540, 960);
        App.Pointer.Press(position);
        // Starts the drag 17 pixels in the direction of the first entry, so -0.6 totals 665 pixels
        // to the left.
        App.Pointer.Move(position += new Vector2(drags[0] > 0 ? 17 : -17, 0));
        foreach (var drag in drags) App.Pointer.Move(position += new Vector2(drag * 1080, 0));
        App.Pointer.Release(position);
        game.Run(0.5);

        Assert.Equal(reported, changes);
        Assert.Equal(page, carousel.Current);
        Assert.Equal(0, carousel.Node.Children[page].AnchoredPosition.X);
    }
}
