using Newtonsoft.Json;

namespace Velkor.Zentrix.Config;

public sealed record GlobalConfigGetResponseData(string? tierId, List<string>? paymentMethods, GlobalConfigAbResponse? ab);

public sealed record GlobalConfigAbResponse(GlobalConfigDefaultResponse? @default, GlobalConfigGroupsResponse? groups);

public sealed record GlobalConfigDefaultResponse(
    GlobalConfigAdsConfigResponse? ad,
    GlobalConfigTournamentResponse? tournament,
    GlobalConfigWelcomePushResponse? welcomePush,
    GlobalConfigMiscConfigResponse? misc);

public sealed record GlobalConfigGroupsResponse(
    Dictionary<string, GlobalConfigAdsConfigResponse>? ad,
    Dictionary<string, GlobalConfigTournamentResponse>? tournament,
    Dictionary<string, GlobalConfigWelcomePushResponse>? welcomePush,
    Dictionary<string, GlobalConfigMiscConfigResponse>? misc);

[JsonObject(ItemRequired = Required.Always)]
public sealed record GlobalConfigAdsConfigResponse(
    AdPlacementConfigResponse beforeGame, AdPlacementConfigResponse afterGame);

public sealed record AdPlacementConfigResponse(string? type, uint count, uint gamesCount);

public sealed record GlobalConfigTournamentResponse(
    List<string>? ids, List<string>? hiddenAdsVersions, int activeParticipationLimit, uint[]? matchmakingDivisions);

public sealed record GlobalConfigWelcomePushResponse(bool enabled, double delayBetween, string[]? pushLocalizeKeys);

[JsonObject(ItemRequired = Required.Always)]
public sealed record GlobalConfigMiscConfigResponse(RateUsConfigResponse rateUs, WithdrawConfigResponse withdraw);

public sealed record RateUsConfigResponse(bool enabled);

public sealed record WithdrawConfigResponse(double minAmount);
