/*
 * Bundles the rate-us switch and the withdrawal minimum into one immutable value.
 */
namespace Velkor.Zentrix.Config;

public sealed record MiscGroupConfig(RateUsConfig RateUs, WithdrawConfig Withdraw);
