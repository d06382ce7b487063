using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Engine.Widgets;
using static Velkor.Engine.Build;

namespace Engine.Tests.Widgets;

public sealed class ListViewTests : IDisposable, IListRows
{
    readonly Headless _game = new();
    readonly List<string> _names = [.. Enumerable.Range(0, 1000).Select(i => $"{i}")];
    readonly ListView _list = List(gap: 20);
    int _built;

    public ListViewTests()
    {
        _list.Size(400, 600).Node.Parent = App.Scenes.Active.Root;
        _list.Show(this);
        _game.Frame();
    }

    public int Count => _names.Count;

    public float HeightOf(int index) => 100;

    public IHasNode ViewOf(int index, ListView list)
    {
        var view = list.Take(Build);
        if (_names[index] == "broken") throw new InvalidDataException("Broken");
        return view.Named(_names[index]);
    }

    [Fact]
    public void Row_views_are_reused_while_scrolling()
    {
        Assert.Null(_list.ViewAt(50));
        for (var offset = 0; offset < 100_000; offset += 250) MoveTo(offset);
        Assert.Equal("833", _list.ViewAt(833)!.Node.Name);
        Assert.True(_built < 15, $"{_built} views");
        Assert.Null(_list.ViewAt(0));
    }

    [Fact]
    public void A_row_is_centered_before_the_list_was_ever_laid_out()
    {
        var list = List(gap: 20).Fill();
        list.Show(this);
        list.Center(100);
        list.Node.Parent = new Node { Parent = _list.Node.Parent }.Size(400, 600);
        _game.Frame();
        Assert.Equal(100 * 120 - 250, list.Scroll.Offset.Y);
    }

    [Fact]
    public void Reload_refreshes_rows_without_moving_them()
    {
        MoveTo(12_050);
        var position = _list.ViewAt(102)!.Node.ScreenRect;
        _names[102] = "new";
        _list.Reload();
        Assert.Equal(("new", position), (_list.ViewAt(102)!.Node.Name, _list.ViewAt(102)!.Node.ScreenRect));
    }

    [Fact]
    public void Reload_handles_a_list_that_is_emptied_and_refilled()
    {
        _names.Clear();
        _list.Reload();
        _game.Run(1);
        Assert.DoesNotContain(_list.Scroll.Content.Children, row => row.Active);
        _names.AddRange(["first", "second"]);
        _list.Reload();
        Assert.Equal("second", _list.ViewAt(1)!.Node.Name);
    }

    [Fact]
    public void A_row_that_cant_be_shown_leaves_a_gap_between_the_others()
    {
        _names[1] = "broken";
        _list.Reload();
        _game.Frame();
        Assert.Equal(["0", "2"], new[] { 0, 2 }.Select(row => _list.ViewAt(row)!.Node.Name));
        Assert.False(_list.ViewAt(1)!.Node.Active);
    }

    public void Dispose() => _game.Dispose();

    void MoveTo(float offset)
    {
        _list.Scroll.Offset = new(0, offset);
        _game.Frame();
    }

    Node Build()
    {
        _built++;
        return new Node();
    }
}
