using System.Numerics;
using SkiaSharp;
using Velkor.Engine;
using Velkor.Engine.Art;
using Velkor.Engine.Drawing;
using Velkor.Engine.Input;
using Velkor.Engine.Nodes;
using Velkor.Engine.Widgets;
using static Velkor.Engine.Build;

namespace Engine.Tests.Drawing;

public sealed class RendererTests : IDisposable
{
    readonly Headless _game = new();

    /// <summary>Unchanged trees are replayed from recordings. Whatever changes, the result must equal a fresh drawing.</summary>
    [Theory]
    [InlineData(1), InlineData(2), InlineData(3)]
    public void Replayed_recordings_match_a_full_redraw(int seed)
    {
        var (random, nodes) = (new Random(seed), new List<Node> { Box(1000, Color.Black) });
        for (var i = 0; i < 40; i++) nodes.Add(AddBox(nodes, random));
        for (var frame = 0; frame < 300; frame++)
        {
            if (random.Next(6) == 0) Change(nodes, random);
            _game.Frame();
            using var replayed = _game.Draw(0.1f);
            if (frame % 10 != 9) continue;

            _game.Draw(0.05f).Dispose(); // another size invalidates all recordings
            using var redrawn = _game.Draw(0.1f);
            Assert.True(replayed.GetPixelSpan().SequenceEqual(redrawn.GetPixelSpan()), $"Frame {frame} differs");
        }
    }

    /// <summary>A moving node is drawn from a slightly blurred image. Once it has stopped, no other change requests a frame.</summary>
    [Fact]
    public void Content_that_has_stopped_moving_is_redrawn_sharply()
    {
        var card = Box(400, Color.White);
        Box(200, Color.Black, card);
        var shown = _game.Draw(0.1f);
        for (var frame = 0; frame < 50; frame++)
        {
            if (frame < 20) card.Position += new Vector2(0, 3.3f);
            _game.Frame();
            if (_game.HasChanged) shown = _game.Draw(0.1f);
        }

        _game.Draw(0.05f).Dispose();
        using var redrawn = _game.Draw(0.1f);
        Assert.True(shown.GetPixelSpan().SequenceEqual(redrawn.GetPixelSpan()));
    }

    /// <summary>The button blends with the page's color, which an image of the button alone wouldn't contain.</summary>
    [Fact]
    public void A_disabled_button_keeps_its_color_when_its_drawing_is_cached()
    {
        var page = Box(1000, Color.Parse("#3322aa"));
        var row = page.AddChild();
        var button = Box(400, Color.Parse("#ffcc00"), row).Add(new Button());
        var (near, far) = (Box(10, Color.White, row), Box(10, Color.White, page));
        var colors = new HashSet<SKColor>();
        for (var i = 0; i < 100; i++)
        {
            // The button was enabled for a while, beside something that moved.
            button.Interactable = i is > 0 and < 50;
            (i < 50 ? near : far).Position = new(i, 480);
            _game.Frame();
            using var picture = _game.Draw(0.1f);
            if (i >= 50) colors.Add(picture.GetPixel(44, 96));
        }

        Assert.Single(colors);
    }

    [Theory]
    [InlineData("stays", false)]
    [InlineData("gets clear", true)]
    [InlineData("gets small", true)]
    [InlineData("moves", true)]
    [InlineData("fades", true)]
    public void Content_behind_an_opaque_page_is_painted_only_while_it_is_visible(string change, bool isPainted)
    {
        var behind = App.Scenes.Active.Root.AddChild().Add(new PaintProbe());
        var background = OpaqueImage();
        var cover = Stack(background, Box(10, Color.White)).Fill();
        cover.Parent = App.Scenes.Active.Root;
        for (var i = 0; i < 5; i++) DrawFrame();
        Assert.False(behind.IsPainted);
        behind.Color = Color.Black;
        Assert.False(_game.HasChanged);

        if (change == "gets clear") background.Color = Color.White.WithAlpha(0.5f);
        if (change == "gets small") cover.Fill(1);
        if (change == "moves") cover.Position += Vector2.One;
        if (change == "fades") cover.Add(new FadeGroup { Alpha = 0.5f });
        Assert.Equal(isPainted, _game.HasChanged);
        DrawFrame();
        Assert.Equal(isPainted, behind.IsPainted);

        void DrawFrame()
        {
            _game.Frame();
            _game.Draw(0.1f).Dispose();
        }
    }

    /// <summary>Rewards fly to the menu's app bar, which lies above all pages meanwhile.</summary>
    [Theory]
    [InlineData("moves")]
    [InlineData("is moved")]
    [InlineData("goes")]
    [InlineData("steps back")]
    public void Changes_to_a_node_layered_above_an_opaque_page_cause_a_redraw(string change)
    {
        var menu = Box(400, Color.Black);
        var above = Box(100, Color.White, menu.AddChild());
        above.Layer = 1;
        OpaqueImage().Node.Parent = App.Scenes.Active.Root;
        for (var i = 0; i < 5; i++) _game.Draw(0.1f).Dispose();
        Assert.False(_game.HasChanged);

        if (change == "moves") above.Position += Vector2.One;
        if (change == "is moved") above.Parent!.Position += Vector2.One;
        if (change == "goes") above.Active = false;
        if (change == "steps back") above.Layer = 0;
        Assert.True(_game.HasChanged);
        _game.Draw(0.1f).Dispose();
        Assert.False(_game.HasChanged);
    }

    [Theory]
    [InlineData(0, 0, false, "#0000ff", "second cell")]
    [InlineData(1, 0, false, "#ff0000", "first cell")]
    [InlineData(2, 3, false, "#0000ff", "second cell")]
    [InlineData(0, -1, false, "#ff0000", "first cell")]
    [InlineData(0, 0, true, "#ff0000", "first cell")]
    public void Pieces_are_sorted_across_the_cells_of_a_field(int first, int second, bool leavesMask, string color, string expectedCell)
    {
        var field = Box(1000, Color.Black);
        field.SortsAll = true;
        field.Add(new Mask());
        var red = Piece(field, "first cell", "#ff0000", first);
        Piece(field, "second cell", "#0000ff", second);
        red.LeavesMask = leavesMask;
        Expect(color, expectedCell);
        var pressed = "";
        foreach (var area in field.FindAll<PointerArea>()) area.Clicked += _ => pressed = area.Node.Parent!.Name;
        _game.Tap(Screen.Size / 2);
        Assert.Equal(expectedCell, pressed);
    }

    [Fact]
    public void A_graphic_that_changes_while_it_is_recorded_is_redrawn()
    {
        var panel = Box(400, Color.Black);
        for (var i = 0; i < 4; i++) Box(10, Color.Black, panel);
        var late = panel.AddChild();
        late.Size = new(400);
        late.Add(new LateColor());
        for (var i = 0; i < 5; i++) _game.Draw(0.1f).Dispose();
        Expect("#00ff00", "the color it took last");
    }

    public void Dispose() => _game.Dispose();

    static Image OpaqueImage() => Image(Picture.Draw(108, 192, canvas => canvas.Clear(SKColors.Navy))).Fill();

    static Node Piece(Node field, string cell, string color, int order)
    {
        var piece = Box(300, Color.Parse(color), field.AddChild(cell)).Covers();
        piece.SortingOrder = order;
        return piece;
    }

    static Node Box(float size, Color color, Node? parent = null)
    {
        var node = (parent ?? App.Scenes.Active.Root).AddChild();
        node.Size = new(size);
        node.Add(new Fill { Color = color });
        return node;
    }

    // All edges lie on whole pixels, which look the same when replayed and when drawn.
    static Vector2 RandomPosition(Random random) => new Vector2(random.Next(-30, 30), random.Next(-30, 30)) * 10;

    static Color RandomColor(Random random) => new(random.NextSingle(), random.NextSingle(), random.NextSingle());

    static Node AddBox(List<Node> nodes, Random random)
    {
        var box = Box(random.Next(3, 30) * 20, RandomColor(random), nodes[random.Next(nodes.Count)]);
        box.Position = RandomPosition(random);
        return box;
    }

    static void Change(List<Node> nodes, Random random)
    {
        var (node, other) = (nodes[random.Next(1, nodes.Count)], nodes[random.Next(nodes.Count)]);
        switch (random.Next(13))
        {
            case 0: node.Position = RandomPosition(random); break;
            case 1: node.Size = new(random.Next(3, 30) * 20); break;
            case 2: node.Rotation = random.Next(4) * 90; break;
            case 3: node.Active = !node.Active; break;
            case 4: node.SortingOrder = random.Next(-2, 3); break;
            case 5: node.Layer = Math.Max(0, random.Next(-6, 4)); break;
            case 6 when !other.IsWithin(node): node.Parent = other; break;
            case 7: node.Get<Fill>()!.Color = RandomColor(random); break;
            case 8: node.Get<Fill>()!.Enabled = !node.Get<Fill>()!.Enabled; break;
            case 9: (node.Get<FadeGroup>() ?? node.Add(new FadeGroup())).Alpha = random.Next(3) / 2f; break;
            case 10: node.SortsAll = !node.SortsAll; break;
            case 11: node.LeavesMask = !node.LeavesMask; break;
            default: (node.Get<Mask>() ?? node.Add(new Mask())).Enabled = random.Next(2) == 0; break;
        }
    }

    void Expect(string color, string why)
    {
        for (var i = 0; i < 5; i++)
        {
            _game.Frame();
            using var picture = _game.Draw(0.1f);
            Assert.True((SKColor)Color.Parse(color) == picture.GetPixel(54, 96), $"{why}: {picture.GetPixel(54, 96)} in frame {i}");
        }
    }

    sealed class PaintProbe : Graphic
    {
        public bool IsPainted { get; private set; }

        protected override void Draw(SKCanvas canvas, Vector2 size) => IsPainted = canvas is not SKNoDrawCanvas;
    }

    /// <summary>Changes its color while its drawing is recorded.</summary>
    sealed class LateColor : Graphic
    {
        int _drawings;

        protected override void Draw(SKCanvas canvas, Vector2 size)
        {
            using var paint = new SKPaint { Color = Color };
            canvas.DrawRect(0, 0, size.X, size.Y, paint);
            if (++_drawings == 3) Color = Color.Parse("#00ff00");
        }
    }

    sealed class Fill : Graphic
    {
        protected override void Draw(SKCanvas canvas, Vector2 size)
        {
            using var paint = new SKPaint { Color = Color };
            canvas.DrawRect(0, 0, size.X, size.Y, paint);
        }
    }
}
