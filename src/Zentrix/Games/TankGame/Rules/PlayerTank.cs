/*
 * Moves the player's tank by the battle's steering and fires when it stands still. The steering's
 * length scales the speed, so 0.5 drives at half speed.
 */
using System.Numerics;

namespace Velkor.Zentrix.Games.TankGame.Rules;

/// <summary>The player's tank. It fires automatically, but only while standing still.</summary>
public sealed class PlayerTank(Vector2 position) : Tank(position, Vector2.UnitY)
{
    float _sinceShot;

    public bool IsDriving { get; private set; }

    internal override void Step(Battle battle, float seconds)
    {
        IsDriving = battle.Steering != default;
        if (IsDriving) Drive(battle.Arena, Vector2.Normalize(battle.Steering), battle.Steering.Length() * TankContent.PlayerSpeed * seconds);
        // The wait also counts while driving, so a tank that stops after a full interval can fire
        // at once, unless too many of its bullets are in flight.
        if (_sinceShot < battle.ShotInterval || battle.Arena.CountPlayerBullets() >= TankContent.MaxPlayerBullets)
        {
            _sinceShot += seconds;
            return;
        }

        if (IsDriving) return;
        _sinceShot = 0;
        Fire(battle, distance: 0.55f, TankContent.PlayerBulletSpeed, isFromPlayer: true);
        battle.Raise(BattleEvent.PlayerFired, Position);
    }

    internal void Hit(Battle battle)
    {
        // IsGone comes first, so hitting a removed tank doesn't cost the shield.
        if (IsGone || battle.TryLoseShield()) return;
        Remove();
        battle.Raise(BattleEvent.PlayerDestroyed, Position);
    }
}
