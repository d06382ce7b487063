/*
 * Lets the player's living tank collect a pickup by touching it. Battle.Take then applies the
 * effect and frees the cell.
 */
using System.Numerics;

namespace Velkor.Zentrix.Games.TankGame.Rules;

public sealed class Pickup(PickupKind kind, Vector2 position) : Body(position, size: 0.7f)
{
    public PickupKind Kind => kind;

    internal override void Step(Battle battle, float seconds)
    {
        if (battle.Player is not { IsGone: false } player || !Touches(player)) return;
        Remove();
        battle.Take(this);
    }
}
