/*
 * Finds the picture for a body or pickup by a name taken from its type, kind or state.
 */
using Velkor.Engine.Art;
using Velkor.Zentrix.Games.TankGame.Rules;

namespace Velkor.Zentrix.Games.TankGame.Playfield;

static class TankArt
{
    /// <summary>
    /// The enum name becomes the path: Stone gives "TankGame/stone", so renaming a member changes
    /// which picture is looked up.
    /// </summary>
    public static Picture PictureOf(PickupKind pickup) => Find($"{pickup}");

    public static Picture PictureOf(Body body) => body switch
    {
        Block block => Find($"{block.Kind}"),
        EnemyTank tank => Find(tank.Kind.Name),
        PlayerTank => Find("player"),
        Bullet bullet => Find(bullet.IsFromPlayer ? "bullet" : "enemy-bullet"),
        Pickup pickup => PictureOf(pickup.Kind),
        Heart heart => Find(heart.IsBroken ? "heart-broken" : "heart"),
        SpawnMarker => Find("portal"),
        _ => throw new ArgumentOutOfRangeException(nameof(body), body, null),
    };

    public static Picture Find(string name) => Pictures.Find($"TankGame/{name.ToLowerInvariant()}");
}
