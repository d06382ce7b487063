/*
 * Checks where columns, rows and grids put their items. A test builds a node tree and passes its
 * outermost node to Show, which attaches it to the active scene and runs a frame. BoundsOf then
 * reads the items' places relative to their parents. Later changes to the tree show up after a
 * further call of Frame.
 */
using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Layout;
using Velkor.Engine.Nodes;
using static Velkor.Engine.Build;

namespace Engine.Tests.Layout;

public sealed class LayoutTests : IDisposable
{
    readonly Headless _game = new();

    [Fact]
    public void A_column_stretches_its_items_and_gives_the_free_space_to_growing_ones()
    {
        Node head = new Node().Height(50), body = new Node().Grow(), foot = new Node().Height(30);
        // The padding leaves 260 of the height. The fixed items take 80 and the two gaps 20, so
        // body grows to 160.
        Show(Column(head, body, foot).Gap(10).Pad(20), 400, 300);
        Assert.Equal([(20, 20, 360, 50), (20, 80, 360, 160), (20, 250, 360, 30)], BoundsOf(head, body, foot));
    }

    [Fact]
    public void A_row_centers_its_items_vertically_and_spreads_them_horizontally()
    {
        Node one = Box(100, 50), two = Box(40, 30);
        var row = Row(one, two).Along(Align.Stretch);
        Show(row, 400, 100);
        Assert.Equal([(0, 25, 100, 50), (360, 35, 40, 30)], BoundsOf(one, two));

        // An inactive item takes up no room, so the other one moves from 360 to 0.
        one.Active = false;
        _game.Frame();
        Assert.Equal([(0, 35, 40, 30)], BoundsOf(two));
    }

    [Fact]
    public void A_size_change_in_a_nested_layout_moves_the_following_items()
    {
        Node deep = Box(10, 10), last = Box(10, 10);
        Show(Column(Column(Row(deep)), last), 100, 400);
        Assert.Equal(10, BoundsOf(last)[0].Y);
        deep.Height(70);
        _game.Frame();
        Assert.Equal(70, BoundsOf(last)[0].Y);
    }

    [Fact]
    public void FitHeight_makes_a_grid_as_high_as_its_content()
    {
        // A column is (205 - 2 * 10 - 5) / 2 = 90 wide. A row is as high as its highest item, so
        // the grid needs 10 + 60 + 5 + 20 + 10 = 105.
        var grid = Grid(2, Box(10, 40), Box(10, 60), Box(10, 20)).Gap(5).Pad(10).FitHeight();
        Show(grid, 205, 0);
        Assert.Equal(new Vector2(205, 105), grid.Size);
        Assert.Equal([(10, 10, 90, 60), (105, 10, 90, 60), (10, 75, 90, 20)], BoundsOf([.. grid.Children]));
    }

    [Fact]
    public void A_layout_recovers_after_a_measurement_has_failed()
    {
        var content = new Node().Add(new Content { CanBeMeasured = false });
        var row = Row(content.Node);
        // The exception from Measure must not leave this call, or the test would end here.
        Show(row, 100, 50);
        content.CanBeMeasured = true;
        // Setting CanBeMeasured notifies nobody, so the new size is the change that leads to
        // another layout.
        row.Size = new(200, 50);
        _game.Frame();
        Assert.Equal([(0, 15, 40, 20)], BoundsOf(content.Node));
    }

    public void Dispose() => _game.Dispose();

    static Node Box(float width, float height) => new Node().Size(width, height);

    void Show(Node node, float width, float height)
    {
        node.Size = new(width, height);
        node.Parent = App.Scenes.Active.Root;
        _game.Frame();
    }

    static (int X, int Y, int Width, int Height)[] BoundsOf(params Node[] nodes) => [.. nodes.Select(node =>
    {
        // Screen coordinates grow upwards, so the distance from the parent's upper edge is
        // parent.Top - own.Top. The node must have a parent.
        var (own, parent) = (node.ScreenRect, node.Parent!.ScreenRect);
        return ((int)(own.Left - parent.Left), (int)(parent.Top - own.Top), (int)own.Width, (int)own.Height);
    })];

    sealed class Content : Component, IMeasurable
    {
        public bool CanBeMeasured { get; set; }

        public Vector2 Measure(float width) => CanBeMeasured ? new(40, 20) : throw new InvalidOperationException("meant to fail");
    }
}
