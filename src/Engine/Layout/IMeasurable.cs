using System.Numerics;

namespace Velkor.Engine.Layout;

/// <summary>A component that can measure its content.</summary>
public interface IMeasurable
{
    /// <summary>Returns the preferred size for this available width.</summary>
    Vector2 Measure(float width);
}
