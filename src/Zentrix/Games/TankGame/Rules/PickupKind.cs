namespace Velkor.Zentrix.Games.TankGame.Rules;

public enum PickupKind
{
    Fuel,

    /// <summary>Turns the walls around the heart into barriers for a while.</summary>
    Stone,

    /// <summary>Protects the player's tank from one hit.</summary>
    Shield,

    /// <summary>Adds a tank to the reserve.</summary>
    Life,

    /// <summary>Makes the player's tank fire faster.</summary>
    QuickFire,
}
