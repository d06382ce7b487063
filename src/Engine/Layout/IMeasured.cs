using System.Numerics;

namespace Velkor.Engine.Layout;

/// <summary>A component that can measure its content.</summary>
public interface IMeasured
{
    /// <summary>Returns the preferred size for this available width.</summary>
    Vector2 Measure(float width);
}
