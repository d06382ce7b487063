namespace Velkor.Zentrix.Config;

public sealed record MiscGroupConfig(RateUsConfig rateUs, WithdrawConfig withdraw);

public sealed record RateUsConfig(bool enabled);

public sealed record WithdrawConfig(double minAmount);
