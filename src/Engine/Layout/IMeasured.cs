using System.Numerics;

namespace Velkor.Engine.Layout;

/// <summary>A component that knows how much room its content takes.</summary>
public interface IMeasured
{
    /// <summary>The size wanted when there is at most this much width.</summary>
    Vector2 Measure(float width);
}
