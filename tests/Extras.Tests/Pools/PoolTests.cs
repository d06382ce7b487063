/*
 * Checks two pools: ViewPool, which hands out components and activates their nodes, and
 * SceneNodesPool, which makes nodes from a template below the camera. The tests take and return
 * items and look at their identity, their state and their place in the node tree.
 */
using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Engine.World;
using Velkor.Extras.Pools;

namespace Extras.Tests.Pools;

public sealed class PoolTests : IDisposable
{
    readonly Headless _game = new();

    [Fact]
    public void Items_are_active_only_while_in_use_and_the_last_returned_is_reused_first()
    {
        var container = App.Scenes.Active.Root.AddChild();
        var pool = new ViewPool(() => new Node().Add(new PoolItem()), container, 1);
        Assert.False(container.Children[0].Active);

        // The pool was filled with one item, so the second is created on demand.
        var (first, second) = (pool.GetItem(), pool.GetItem());
        Assert.True(first.Node.Active);
        first.Node.Position = new Vector2(5, 5);

        // The first goes back last, so it comes out first, with its position reset.
        pool.ReturnItem(second);
        pool.ReturnItem(first);
        Assert.False(first.Node.Active);
        Assert.Equal(default, first.Node.Position);
        Assert.Same(first, pool.GetItem());

        first.Node.Destroy();
        _game.Frame();
        // A destroyed item is not taken back: the next one is the second, and after it a new one
        // is made.
        pool.ReturnItem(first);
        Assert.Same(second, pool.GetItem());
        Assert.NotSame(first, pool.GetItem());
    }

    [Fact]
    public void A_scene_pool_creates_its_items_on_first_use_below_its_camera()
    {
        var camera = App.Scenes.Active.Root.AddChild().Add(new Camera());
        var pool = camera.Node.AddChild().AddChild().Add(new SceneNodesPool { Template = Spark });

        var item = pool.GetItem();

        // Unlike the view pool, this one hands out its items inactive.
        Assert.False(item.Active);
        Assert.Equal("Spark's Pool", item.Parent!.Name);
        Assert.Equal(10, item.Parent.Children.Count);
        // The pool component sits two levels below the camera, but its container is placed
        // directly under the camera.
        Assert.Same(camera.Node, item.Parent.Parent);
    }

    public void Dispose() => _game.Dispose();

    static Node Spark() => new("Spark");
}
