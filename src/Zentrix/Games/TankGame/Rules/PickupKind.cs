namespace Velkor.Zentrix.Games.TankGame.Rules;

public enum PickupKind
{
    Fuel,

    /// <summary>Turns the walls around the heart to stone.</summary>
    Stone,

    /// <summary>Takes one hit for the player.</summary>
    Shield,

    /// <summary>One more tank in reserve.</summary>
    Life,

    /// <summary>The player's tank fires faster.</summary>
    QuickFire,
}
