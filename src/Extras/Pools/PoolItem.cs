using Velkor.Engine.Nodes;

namespace Velkor.Extras.Pools;

/// <summary>An effect or a piece that a <see cref="ViewPool"/> shows and hides.</summary>
public class PoolItem : Component
{
    public virtual void Show() => Node.Active = true;

    public virtual void Hide() => Node.Active = false;
}
