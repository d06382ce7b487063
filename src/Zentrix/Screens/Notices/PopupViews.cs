namespace Velkor.Zentrix.Screens.Notices;

/// <summary>The popups that one entity has open, the newest on top; they go with it.</summary>
public sealed class PopupViews(Node root) : IDisposable
{
    readonly HashSet<Node> _open = [];

    public T Open<T>(Template<T> template) where T : IHasNode
    {
        var view = root.Instantiate(template);
        _open.Add(view.Node);
        return view;
    }

    /// <summary>Closes a popup and runs its answer; only the first press counts.</summary>
    public void Close(IHasNode view, Action answer)
    {
        if (!_open.Remove(view.Node)) return;
        view.Node.Destroy();
        answer();
    }

    public void Dispose()
    {
        foreach (var node in _open) node.Destroy();
        _open.Clear();
    }
}
