/*
 * Battle.End keeps the first reason given and ignores later ones.
 */
namespace Velkor.Zentrix.Games.TankGame.Rules;

public enum DefeatReason
{
    GaveUp,
    FuelIsOut,
    HeartBroken,
    PlayerDestroyed,
}
