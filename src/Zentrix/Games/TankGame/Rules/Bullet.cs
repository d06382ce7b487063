/*
 * Moves a bullet in a straight line and settles what it hits. Each step first moves it, then
 * bursts it outside the arena or passes the bodies it touches to Hit, until one of them removes
 * it. Bodies without a case in Hit, such as water, bushes and pickups, let it pass.
 */
using System.Numerics;

namespace Velkor.Zentrix.Games.TankGame.Rules;

public sealed class Bullet(Vector2 position, Vector2 velocity, bool isFromPlayer) : Body(position, size: 0.2f)
{
    public bool IsFromPlayer => isFromPlayer;

    internal override void Step(Battle battle, float seconds)
    {
        Position += velocity * seconds;
        if (!Arena.Contains(Position)) Burst(battle);
        else battle.Arena.ForEachTouching(this, other => Hit(battle, other));
    }

    /// <summary>Tanks of its own side also stop a bullet, without damage. The player's bullets pass over the heart.</summary>
    void Hit(Battle battle, Body other)
    {
        switch (other)
        {
            case Block { StopsBullets: true } block:
                Burst(battle);
                if (block.Kind != BlockKind.Wall) return;
                block.Remove();
                battle.Raise(BattleEvent.WallBroken, block.Position);
                return;
            case PlayerTank tank:
                Remove();
                if (!isFromPlayer) tank.Hit(battle);
                return;
            case EnemyTank tank:
                Remove();
                if (isFromPlayer) tank.Hit(battle);
                return;
            case Heart heart when !isFromPlayer:
                Remove();
                heart.Break(battle);
                return;
            // Any two bullets cancel each other, even from the same side. Arena.Step skips the
            // other one if its turn is still to come.
            case Bullet:
                Remove();
                other.Remove();
                return;
        }
    }

    void Burst(Battle battle)
    {
        Remove();
        battle.Raise(BattleEvent.BulletBurst, Position);
    }
}
