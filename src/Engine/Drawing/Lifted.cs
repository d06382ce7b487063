using Velkor.Engine.Nodes;

namespace Velkor.Engine.Drawing;

/// <summary>The nodes that a node draws in place of their parents: below its children, above them, and outside its mask.</summary>
readonly record struct Lifted(Node[] Below, Node[] Above, Node[] Outside)
{
    public static readonly Lifted None = new([], [], []);
}
