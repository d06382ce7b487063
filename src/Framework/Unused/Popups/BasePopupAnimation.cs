using System.Numerics;
using Velkor.Engine.Nodes;

namespace Velkor.Framework.Unused.Popups;

/// <summary>How a floating message comes and goes.</summary>
public abstract class BasePopupAnimation : Component
{
    public abstract void Run(bool isOverridePosition, Vector2 screenPosition, Action? onComplete);

    /// <summary>Stops where it is; nothing is completed.</summary>
    public abstract void Kill();
}
