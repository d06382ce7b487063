namespace Velkor.Engine.Nodes;

/// <summary>Builds a new instance of a view, with its nodes.</summary>
public delegate T Template<out T>() where T : IHasNode;
