/*
 * Carries the minimum amount for a withdrawal as an immutable value.
 */
namespace Velkor.Zentrix.Config;

public sealed record WithdrawConfig(double MinAmount);
