/*
 * Drives an enemy by two independent countdowns, one for the next change of direction and one for
 * the next shot. Both are redrawn from the random generator passed in, which the battle shares
 * with its spawners.
 */
using System.Numerics;

namespace Velkor.Zentrix.Games.TankGame.Rules;

/// <summary>Drives and fires at random, but drives down most often, toward the heart.</summary>
public sealed class EnemyTank(EnemyKind kind, Vector2 position, Random random) : Tank(position, -Vector2.UnitY)
{
    static readonly Vector2 Right = Vector2.UnitX, Up = Vector2.UnitY;
    /// <summary>
    /// Repeats are weights: of 13 entries, 4 go down, 3 each right and left, 2 up, and 1 stands
    /// still.
    /// </summary>
    static readonly Vector2[] Directions = [default, Right, Right, Right, Up, Up, -Right, -Right, -Right, -Up, -Up, -Up, -Up];

    float _untilShot = random.Next(501) * 0.01f;
    float _untilTurn;
    Vector2 _direction;
    int _hitsLeft = kind.Hits;

    public EnemyKind Kind => kind;

    internal override void Step(Battle battle, float seconds)
    {
        if (_untilTurn > 0)
        {
            _untilTurn -= seconds;
            if (_direction != default) Drive(battle.Arena, _direction, kind.Speed * seconds);
        }
        else
        {
            _direction = Directions[random.Next(Directions.Length)];
            _untilTurn = random.Next(151) * 0.01f;
        }

        _untilShot -= seconds;
        if (_untilShot > 0) return;
        _untilShot = random.Next(10, 391) * 0.01f;
        Fire(battle, distance: 0.65f, TankContent.EnemyBulletSpeed, isFromPlayer: false);
    }

    internal void Hit(Battle battle)
    {
        // Keeps a tank that is already gone from being rewarded twice. With 3 hits, the first two
        // raise EnemyHit and the third destroys it.
        if (IsGone) return;
        if (--_hitsLeft > 0)
        {
            battle.Raise(BattleEvent.EnemyHit, Position);
            return;
        }

        Remove();
        battle.Reward(this);
        battle.Raise(BattleEvent.EnemyDestroyed, Position);
    }
}
