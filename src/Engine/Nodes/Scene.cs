namespace Velkor.Engine.Nodes;

/// <summary>A tree of nodes that is loaded and destroyed as a whole.</summary>
public sealed class Scene
{
    internal Scene(string name, Node root)
    {
        Name = name;
        Root = root;
    }

    public string Name { get; }

    /// <summary>Fills the screen; its lower left corner is the origin.</summary>
    public Node Root { get; }

    public IEnumerable<T> FindAll<T>() where T : class => Root.FindAll<T>();
}
