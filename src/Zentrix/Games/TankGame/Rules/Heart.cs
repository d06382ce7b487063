using System.Numerics;

namespace Velkor.Zentrix.Games.TankGame.Rules;

/// <summary>The heart that the player defends. One hit breaks it.</summary>
public sealed class Heart(Vector2 position) : Body(position, size: 1)
{
    public bool IsBroken { get; private set; }

    internal void Break(Battle battle)
    {
        if (IsBroken) return;
        IsBroken = true;
        battle.Raise(BattleEvent.HeartBroken, Position);
        battle.End(DefeatReason.HeartBroken);
    }
}
