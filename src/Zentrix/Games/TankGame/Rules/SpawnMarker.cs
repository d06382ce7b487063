using System.Numerics;

namespace Velkor.Zentrix.Games.TankGame.Rules;

/// <summary>Marks the place where a tank is about to spawn.</summary>
public sealed class SpawnMarker(Vector2 place, bool isPlayers) : Body(place, size: 1)
{
    public const float Seconds = 0.8f;

    float _left = Seconds;

    public bool IsPlayers => isPlayers;

    internal override void Step(Battle battle, float seconds)
    {
        _left -= seconds;
        if (_left > 0) return;
        Remove();
        if (isPlayers) battle.AddPlayer(Position);
        else battle.AddEnemy(Position);
    }
}
