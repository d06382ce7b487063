/*
 * Maps what happens in a battle to the reaction it causes. Events are looked up in a fixed table
 * whose entries are shared between calls, while the reaction to a pickup is built anew each time
 * from its kind. Particle sizes are multiples of the cell size, so they scale with it.
 */
using Velkor.Engine.Drawing;
using Velkor.Engine.World;
using Velkor.Zentrix.Games.TankGame.Rules;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.TankGame.Playfield;

static class Reactions
{
    const float Cell = ArenaView.CellSize;

    /// <summary>
    /// Must stay above ByEvent: static fields are initialized in textual order, and the table reads
    /// this one.
    /// </summary>
    static readonly ParticleStyle Explosion = ParticleStyles.Smoke(Cell * 1.2f, Palette.CoralLight, Palette.GoldLight, Palette.White);

    static readonly Dictionary<BattleEvent, Reaction> ByEvent = new()
    {
        [BattleEvent.PlayerArrived] = new(Clips.TankArrived),
        [BattleEvent.PlayerFired] = new(Clips.TankShot, HapticType.RigidImpact) { Volume = 0.7f },
        [BattleEvent.PlayerDestroyed] = new(Clips.TankDestroyed, HapticType.Warning, Explosion with { Burst = 28 }, Shake: 14),
        [BattleEvent.ShieldLost] = new(Clips.ShieldLost, Particles: ParticleStyles.Sparks(Cell, Palette.White, Palette.Soft)),
        [BattleEvent.EnemyHit] = new(Clips.BlockRefused, HapticType.RigidImpact, ParticleStyles.Sparks(Cell * 0.6f, Palette.GoldLight)),
        [BattleEvent.EnemyDestroyed] = new(Clips.EnemyDestroyed, HapticType.LightImpact, Explosion, Shake: 4),
        [BattleEvent.WallBroken] = new(Clips.BlockDrop, Particles: ParticleStyles.Shatter(Cell * 0.8f, Color.Parse("#F27A54"), Color.Parse("#FFB48A"))) { Volume = 0.5f },
        [BattleEvent.BulletBurst] = new(Particles: ParticleStyles.Sparks(Cell * 0.4f, Palette.GoldLight, Palette.White)),
        [BattleEvent.HeartBroken] = new(Clips.HeartBroken, HapticType.Warning, ParticleStyles.Shatter(Cell * 1.4f, Palette.Coral, Palette.CoralLight, Palette.White), Shake: 18),
        [BattleEvent.FuelIsLow] = new(Clips.Warning),
        [BattleEvent.StageReached] = new(Clips.Success),
    };

    /// <summary>
    /// Throws a KeyNotFoundException for an event without an entry, so a new BattleEvent needs one
    /// in the table.
    /// </summary>
    public static Reaction To(BattleEvent battleEvent) => ByEvent[battleEvent];

    /// <summary>
    /// QuickFire has no case of its own: it takes the default, as would a kind added later.
    /// </summary>
    public static Reaction To(PickupKind pickup) => new(
        pickup switch
        {
            PickupKind.Fuel => Clips.ItemFuel,
            PickupKind.Stone => Clips.ItemStone,
            PickupKind.Shield => Clips.ItemShield,
            PickupKind.Life => Clips.ItemLife,
            _ => Clips.ItemQuickFire,
        },
        HapticType.Success);
}
