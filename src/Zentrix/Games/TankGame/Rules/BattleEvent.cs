namespace Velkor.Zentrix.Games.TankGame.Rules;

/// <summary>Events that trigger sounds, haptics or effects.</summary>
public enum BattleEvent
{
    PlayerArrived,
    PlayerFired,
    PlayerDestroyed,
    ShieldLost,
    EnemyHit,
    EnemyDestroyed,
    WallBroken,
    BulletBurst,
    HeartBroken,
    FuelIsLow,
    StageReached,
}
