using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Look;

/// <summary>Pages with a row of tab buttons above them. The first page is open at the beginning.</summary>
public sealed class Tabs : Component
{
    readonly Node[] _pages;
    readonly Node[] _marks;

    /// <param name="tabs">The term for each button, and the page that it opens.</param>
    public Tabs(params IReadOnlyList<(string Term, Node Page)> tabs)
    {
        _pages = [.. tabs.Select(tab => tab.Page)];
        _marks = [.. tabs.Select(_ => Stack().Fill().On(Surfaces.Raised.Rounded))];
        var buttons = tabs.Select((tab, i) => NewButton(tab.Term, _marks[i], i).Node.Grow());
        Column(
                Row([.. buttons]).Pad(Spacing.Tiny).On(Surfaces.Well.Rounded),
                Stack([.. _pages.Select(page => page.Fill())]).Grow())
            .Gap(Spacing.Medium).Named("Tabs").Add(this);
        Open(0);
    }

    /// <summary>Raised when the player selects a tab, but not when <see cref="Open"/> is called.</summary>
    public event Action? Chosen;

    /// <summary>The index of the open page.</summary>
    public int Current { get; private set; }

    public void Open(int tab)
    {
        Current = tab;
        for (var i = 0; i < _pages.Length; i++) _pages[i].Active = _marks[i].Active = i == tab;
    }

    Button NewButton(string term, Node mark, int tab)
    {
        var button = MakeButton(Stack(mark, Fit(Term(term, Styles.Strong.Centered())).Fill((Spacing.Medium, 0))).Height(96).Named(term), Clips.TabSwitch);
        button.Clicked += () =>
        {
            Open(tab);
            Chosen?.Invoke();
        };
        return button;
    }
}
