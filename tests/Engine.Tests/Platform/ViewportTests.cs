/*
 * Checks that the area chosen for a window has the proportions of the scaled screen and touches
 * the window's edges in at least one direction.
 */
using SkiaSharp;
using Velkor.Engine;
using Velkor.Engine.Platform;

namespace Engine.Tests.Platform;

public class ViewportTests
{
    [Theory]
    [InlineData(1280, 881)]
    [InlineData(1600, 1100)]
    [InlineData(451, 2000)]
    [InlineData(152, 270)]
    public void The_scaled_screen_fills_the_viewport_to_the_last_pixel(int width, int height)
    {
        var view = Viewport.Within(new SKSizeI(width, height));

        // The screen may stick out by up to one pixel but falls short by no more than a rounding
        // error.
        Assert.InRange(Screen.Size.X * view.Scale - view.Area.Width, -0.02, 1);
        Assert.InRange(Screen.Size.Y * view.Scale - view.Area.Height, -0.02, 1);
        Assert.True(view.Area.Width == width || view.Area.Height == height);
    }
}
