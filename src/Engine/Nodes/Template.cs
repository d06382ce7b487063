namespace Velkor.Engine.Nodes;

/// <summary>Builds a fresh copy of a view together with its nodes.</summary>
public delegate T Template<out T>() where T : IHasNode;
