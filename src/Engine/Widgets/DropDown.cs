/*
 * A click on the widget builds a fresh overlay under the scene root: a click catcher that fills
 * it, and a scrollable list of buttons. Choosing a button, clicking beside the list or disabling
 * the component destroys it again. The caption follows Items and Selected through their setters,
 * while only a click on an item raises Changed.
 */
using Velkor.Engine.Input;
using Velkor.Engine.Layout;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Widgets;

/// <summary>A drop-down list: shows the selected text, and all texts while it is open.</summary>
public sealed class DropDown : Component
{
    const int ListLayer = 1000;
    const float Gap = 12;
    // A longer list scrolls.
    const float MaxHeight = 700;

    Node? _list;

    public event Action? Opened;

    /// <summary>Raised with the index of the text that the player chose.</summary>
    public event Action<int>? Changed;

    public IReadOnlyList<string> Items
    {
        get;
        set
        {
            field = value;
            ShowSelected();
        }
    } = [];

    /// <summary>
    /// An index outside Items, such as -1, is kept and leaves the caption blank.
    /// </summary>
    public int Selected
    {
        get;
        set
        {
            field = value;
            ShowSelected();
        }
    }

    /// <summary>Shows the chosen text.</summary>
    public required Label Caption { get; init; }

    /// <summary>Builds an item of the open list.</summary>
    public required Func<string, IHasNode> Item { get; init; }

    public required PanelStyle ListStyle { get; init; }

    public void Open()
    {
        // Destroys a list that is still open before its reference is overwritten.
        Close();
        var items = Build.Column().Pad(16);
        for (var i = 0; i < Items.Count; i++) items.Instantiate(() => CreateItem(i));
        _list = Build.Stack().Fill().Named("Open list");
        _list.Add(new PointerArea()).Clicked += _ => Close();
        _list.SetParent(Node.Scene!.Root);
        _list.Layer = ListLayer;
        Opened?.Invoke();

        var rect = Node.ScreenRect;
        var height = Math.Min(items.Group!.Measure(rect.Width).Y, MaxHeight);
        // Screen heights grow upwards from 0. With the widget's bottom at 500 and a height of 300,
        // the list starts at 188 and fits below; with 200 it would start at -112, so it goes
        // above.
        var isBelow = rect.Bottom - Gap - height > 0;
        var bottom = isBelow ? rect.Bottom - Gap - height : rect.Top + Gap;
        Build.Scroll(items).On(ListStyle).Size(rect.Width, height).At(Anchor.BottomLeft, rect.Left, bottom).Node.SetParent(_list);
    }

    public void Close()
    {
        _list?.Destroy();
        _list = null;
    }

    protected override void OnCreated()
    {
        Node.Add(new PointerArea()).Clicked += _ => Open();
        ShowSelected();
    }

    protected override void OnDisabled() => Close();

    IHasNode CreateItem(int index) => Build.Button(Item(Items[index]), () =>
    {
        Close();
        if (Selected == index) return;
        // Set before the event, so that handlers already read the new index.
        Selected = index;
        Changed?.Invoke(index);
    });

    void ShowSelected() => Caption.Text = Selected >= 0 && Selected < Items.Count ? Items[Selected] : "";
}
