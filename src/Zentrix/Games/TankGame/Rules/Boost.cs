/*
 * Holds the countdown of one boost. Battle lowers SecondsLeft and drops the boost at zero, while
 * ShareLeft falls from 1.
 */
namespace Velkor.Zentrix.Games.TankGame.Rules;

/// <summary>The temporary effect of a pickup.</summary>
public sealed class Boost(PickupKind kind)
{
    public PickupKind Kind => kind;

    public float SecondsLeft { get; internal set; } = TankContent.SecondsOf(kind);

    public float ShareLeft => SecondsLeft / TankContent.SecondsOf(kind);
}
