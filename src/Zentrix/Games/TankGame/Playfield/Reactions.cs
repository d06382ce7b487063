using Velkor.Engine.Drawing;
using Velkor.Engine.World;
using Velkor.Zentrix.Games.TankGame.Rules;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.TankGame.Playfield;

static class Reactions
{
    const float Cell = ArenaView.CellSize;

    static readonly ParticleStyle Explosion = ParticleStyles.Smoke(Cell * 1.2f, Palette.CoralLight, Palette.GoldLight, Palette.White);

    static readonly Dictionary<BattleNews, Reaction> ToNews = new()
    {
        [BattleNews.PlayerArrived] = new(Clips.TankArrived),
        [BattleNews.PlayerFired] = new(Clips.TankShot, HapticTypes.RigidImpact) { Volume = 0.7f },
        [BattleNews.PlayerDestroyed] = new(Clips.TankDestroyed, HapticTypes.Warning, Explosion with { Burst = 28 }, Shake: 14),
        [BattleNews.ShieldLost] = new(Clips.ShieldLost, Particles: ParticleStyles.Sparks(Cell, Palette.White, Palette.Soft)),
        [BattleNews.EnemyHit] = new(Clips.BlockRefused, HapticTypes.RigidImpact, ParticleStyles.Sparks(Cell * 0.6f, Palette.GoldLight)),
        [BattleNews.EnemyDestroyed] = new(Clips.EnemyDestroyed, HapticTypes.LightImpact, Explosion, Shake: 4),
        [BattleNews.WallBroken] = new(Clips.BlockDrop, Particles: ParticleStyles.Shatter(Cell * 0.8f, Color.Parse("#F27A54"), Color.Parse("#FFB48A"))) { Volume = 0.5f },
        [BattleNews.BulletBurst] = new(Particles: ParticleStyles.Sparks(Cell * 0.4f, Palette.GoldLight, Palette.White)),
        [BattleNews.HeartBroken] = new(Clips.HeartBroken, HapticTypes.Warning, ParticleStyles.Shatter(Cell * 1.4f, Palette.Coral, Palette.CoralLight, Palette.White), Shake: 18),
        [BattleNews.FuelIsLow] = new(Clips.Warning),
        [BattleNews.StageReached] = new(Clips.Success),
    };

    public static Reaction To(BattleNews news) => ToNews[news];

    public static Reaction To(PickupKind pickup) => new(
        pickup switch
        {
            PickupKind.Fuel => Clips.ItemFuel,
            PickupKind.Stone => Clips.ItemStone,
            PickupKind.Shield => Clips.ItemShield,
            PickupKind.Life => Clips.ItemLife,
            _ => Clips.ItemQuickFire,
        },
        HapticTypes.Success);
}
