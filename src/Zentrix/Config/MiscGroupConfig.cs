namespace Velkor.Zentrix.Config;

public sealed record MiscGroupConfig(RateUsConfig RateUs, WithdrawConfig Withdraw);

public sealed record RateUsConfig(bool Enabled);

public sealed record WithdrawConfig(double MinAmount);
