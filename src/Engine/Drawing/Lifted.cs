using Velkor.Engine.Nodes;

namespace Velkor.Engine.Drawing;

/// <summary>What a node draws before its children, after them, and beyond its mask.</summary>
readonly record struct Lifted(Node[] Below, Node[] Above, Node[] Outside)
{
    public static readonly Lifted None = new([], [], []);
}
