namespace Velkor.Zentrix.Games.TankGame.Rules;

/// <summary>What can be seen, heard or felt.</summary>
public enum BattleNews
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
