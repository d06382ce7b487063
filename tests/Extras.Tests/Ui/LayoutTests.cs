/*
 * Tests UI components that compute positions, sizes and parents, using real nodes in a headless
 * game. The tests build nodes under the active scene, change an input such as the safe area, a
 * scroll target or an index, and read the nodes back, after a frame where the layout needs one.
 * xUnit creates a new instance for each test case, so each case starts its own game and Dispose
 * ends it.
 */
using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Engine.Reactive;
using Velkor.Extras.Ui;
using static Velkor.Engine.Build;

namespace Extras.Tests.Ui;

public sealed class LayoutTests : IDisposable
{
    readonly Headless _game = new();

    [Fact]
    public void Margins_and_bar_heights_adapt_to_the_safe_area()
    {
        var canvas = App.Scenes.Active.Root.AddChild().Fill();
        var scale = canvas.Add(new UiCanvas { ScaleFactor = 2 });
        var page = canvas.AddChild().Fill(10);
        page.Add(new SafeAreaScreenMargin { Sides = SafeAreaScreenMargin.Margins.Top | SafeAreaScreenMargin.Margins.Bottom });
        var bar = canvas.AddChild().Size(100, 50);
        bar.Add(new SafeAreaHeightExpander { At = SafeAreaHeightExpander.Side.Top });
        _game.Frame();
        Assert.Equal((new(10, 10), new(-10, -10), 50), (page.OffsetMin, page.OffsetMax, bar.Size.Y));

        // The rectangle leaves 60 pixels free below and, on a screen 1920 high, 1920 - 60 - 1780 =
        // 80 above. Divided by the scale factor 2, this adds 30 to the bottom margin of 10, and 40
        // to both the top margin and the bar height of 50. The 40 pixels on the left change
        // nothing because Sides holds only Top and Bottom.
        App.Screen.SafeArea = new(40, 60, 1000, 1780);
        _game.Frame();
        Assert.Equal((new(10, 40), new(-10, -50), 90), (page.OffsetMin, page.OffsetMax, bar.Size.Y));
        // A new scale factor must take effect without a new safe area: 10 + 60 / 1 = 70.
        scale.ScaleFactor = 1;
        _game.Frame();
        Assert.Equal(new Vector2(10, 70), page.OffsetMin);
    }

    [Theory]
    [InlineData(100, 0)]
    [InlineData(200, 0)]
    [InlineData(500, 0.5f)]
    [InlineData(900, 1)]
    public void A_scrolled_view_focuses_a_point_or_an_item(float focus, float position)
    {
        // The item is 50 high and starts 25 before the focus, so its centre is the focused point
        // and both calls must agree. The view shows 400 of 1000 units, which leaves 600 to scroll:
        // a focus of 500 gives (500 - 200) / 600 = 0.5, while 100 and 900 are clamped to 0 and 1.
        var item = new Node().Size(50, 50).At(default, 0, focus - 25);
        var view = Scroll(new Node { SizeDelta = new(0, 1000) }).Size(300, 400);
        item.SetParent(view.Content);
        view.Node.SetParent(App.Scenes.Active.Root);
        _game.Frame();
        Assert.Equal(new(0, position), view.CalculateFocusedScrollPosition(new Vector2(0, focus)));
        view.FocusOnItem(item);
        Assert.Equal(position, view.NormalizedPosition.Y, 0.001f);
    }

    [Fact]
    public void The_marker_sits_on_the_current_dot()
    {
        Node dots = Row(), marker = new("Marker");
        var root = App.Scenes.Active.Root;
        dots.SetParent(root);
        var list = root.Add(new ItemsListWidget { WidgetsContainer = dots, WidgetPrefab = () => new Node().Size(10, 10) });
        var widget = root.Add(new DotsScrollWidget { DotsListWidget = list, ActiveDot = marker });
        var index = new ObservableValue<int>(1);
        widget.SetCtx(new(3, index));
        Assert.Same(dots.Children[1], marker.Parent);
        // Three dots have the indexes 0 to 2, so 3 is out of range and the marker stays where it
        // was.
        index.Value = 3;
        Assert.Same(dots.Children[1], marker.Parent);

        // A new context must end the subscription to the old index. If it did not, the next line
        // would move the marker to the second dot.
        widget.SetCtx(new(2, new ObservableValue<int>(0)));
        index.Value = 1;
        _game.Frame();
        Assert.Equal((2, dots.Children[0]), (dots.Children.Count, marker.Parent));
    }

    public void Dispose() => _game.Dispose();
}
