using System.Numerics;
using Velkor.Engine.Nodes;

namespace Velkor.Extras.Popups;

/// <summary>The animation of a floating message.</summary>
public abstract class BasePopupAnimation : Component
{
    public abstract void Run(bool isOverridePosition, Vector2 screenPosition, Action? onComplete);

    /// <summary>Stops the animation where it is, without calling <c>onComplete</c>.</summary>
    public abstract void Kill();
}
