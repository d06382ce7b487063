using Newtonsoft.Json;

namespace Velkor.Zentrix.Config;

public sealed record GlobalConfigGetResponseData(string? TierId, List<string>? PaymentMethods, GlobalConfigAbResponse? Ab);

public sealed record GlobalConfigAbResponse(GlobalConfigDefaultResponse? Default, GlobalConfigGroupsResponse? Groups);

public sealed record GlobalConfigDefaultResponse(
    GlobalConfigAdsConfigResponse? Ad,
    GlobalConfigTournamentResponse? Tournament,
    GlobalConfigWelcomePushResponse? WelcomePush,
    GlobalConfigMiscConfigResponse? Misc);

public sealed record GlobalConfigGroupsResponse(
    Dictionary<string, GlobalConfigAdsConfigResponse>? Ad,
    Dictionary<string, GlobalConfigTournamentResponse>? Tournament,
    Dictionary<string, GlobalConfigWelcomePushResponse>? WelcomePush,
    Dictionary<string, GlobalConfigMiscConfigResponse>? Misc);

[JsonObject(ItemRequired = Required.Always)]
public sealed record GlobalConfigAdsConfigResponse(
    AdPlacementConfigResponse BeforeGame, AdPlacementConfigResponse AfterGame);

public sealed record AdPlacementConfigResponse(string? Type, uint Count, uint GamesCount);

public sealed record GlobalConfigTournamentResponse(
    List<string>? Ids, List<string>? HiddenAdsVersions, int ActiveParticipationLimit, uint[]? MatchmakingDivisions);

public sealed record GlobalConfigWelcomePushResponse(bool Enabled, double DelayBetween, string[]? PushLocalizeKeys);

[JsonObject(ItemRequired = Required.Always)]
public sealed record GlobalConfigMiscConfigResponse(RateUsConfigResponse RateUs, WithdrawConfigResponse Withdraw);

public sealed record RateUsConfigResponse(bool Enabled);

public sealed record WithdrawConfigResponse(double MinAmount);
