/*
 * Carries a single on/off switch as an immutable value.
 */
namespace Velkor.Zentrix.Config;

public sealed record RateUsConfig(bool Enabled);
