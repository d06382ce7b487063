/*
 * Holds a place for the delay, then removes itself and has the battle add the tank there. For an
 * enemy, nothing is added if each kind has reached its limit.
 */
using System.Numerics;

namespace Velkor.Zentrix.Games.TankGame.Rules;

/// <summary>Marks the place where a tank is about to spawn.</summary>
public sealed class SpawnMarker(Vector2 position, bool isForPlayer) : Body(position, size: 1)
{
    public const float DelaySeconds = 0.8f;

    float _secondsLeft = DelaySeconds;

    public bool IsForPlayer => isForPlayer;

    internal override void Step(Battle battle, float seconds)
    {
        _secondsLeft -= seconds;
        if (_secondsLeft > 0) return;
        Remove();
        if (isForPlayer) battle.AddPlayer(Position);
        else battle.AddEnemy(Position);
    }
}
