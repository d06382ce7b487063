/*
 * Checks how anchors, parents and cameras determine a node's size and position. The expected
 * numbers follow from a root whose centre lies at (540, 960). Sizes and positions are read right
 * after a change, without running a frame. Results that pass through a rotation or a camera's
 * conversion are compared with a small tolerance.
 */
using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Engine.World;

namespace Engine.Tests.Nodes;

public sealed class TransformTests : IDisposable
{
    readonly Headless _game = new();

    [Fact]
    public void A_node_anchored_to_all_edges_resizes_with_its_parent()
    {
        var parent = App.Scenes.Active.Root.AddChild();
        parent.Size = new(200, 100);
        var child = parent.AddChild();
        (child.AnchorMin, child.AnchorMax) = (new(0, 0), new(1, 1));
        child.OffsetMin = new(10, 20);
        child.OffsetMax = new(-10, -20);
        // The anchors span the parent, and the offsets move the edges inwards: 200 - 10 - 10 = 180
        // and 100 - 20 - 20 = 60.
        Assert.Equal(new Vector2(180, 60), child.Size);

        parent.Size = new(300, 300);
        Assert.Equal(new Vector2(280, 260), child.Size);
        // Equal insets on opposite sides keep the child centred in its parent, which is itself
        // centred in the root.
        Assert.Equal(new Vector2(540, 960), child.WorldPosition);
    }

    [Fact]
    public void SetParent_can_keep_the_world_position_below_a_rotated_and_scaled_parent()
    {
        var turned = App.Scenes.Active.Root.AddChild();
        (turned.Rotation, turned.Scale, turned.AnchoredPosition) = (90, new(2), new(100, 0));
        var node = App.Scenes.Active.Root.AddChild();
        node.WorldPosition = new(300, 400);
        node.SetParent(turned, keepWorldPosition: true);
        Assert.True(Vector2.Distance(new(300, 400), node.WorldPosition) < 0.001f);
        // The position is kept but not the rotation: the node now turns with its parent.
        Assert.Equal(90, node.WorldRotation);
    }

    [Fact]
    public void A_persisted_node_can_fill_the_screen()
    {
        var persisted = new Node().Fill();
        App.Scenes.Persist(persisted);
        // The node gets an area to fill through Persist, as it had no parent before.
        Assert.Equal(new Vector2(540, 960), persisted.WorldPosition);
    }

    [Fact]
    public void A_camera_converts_between_world_and_screen_coordinates()
    {
        var view = App.Scenes.Active.Root.AddChild().Fill();
        var camera = view.Add(new Camera { HalfHeight = 9.6f });
        var piece = view.AddChild();
        piece.WorldPosition = new(1, 2);
        Assert.Equal(new Vector2(1, 2), piece.WorldPosition);
        // 9.6 units cover half the height of 960, so a unit is 100 pixels: 540 + 1 * 100 and 960 +
        // 2 * 100.
        Assert.Equal(new Vector2(640, 1160), piece.ScreenRect.Center);
        Assert.True(Vector2.Distance(new(1, 2), camera.ScreenToWorld(new(640, 1160))) < 0.001f);
    }

    public void Dispose() => _game.Dispose();
}
