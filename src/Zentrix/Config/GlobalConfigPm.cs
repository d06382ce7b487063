using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Config;

/// <summary>Keeps the player's configuration up to date. One that can't be fetched leaves the last one in force.</summary>
public sealed class GlobalConfigPm : BaseDisposable
{
    readonly Ctx _ctx;
    Task _update = Task.CompletedTask;

    public readonly record struct Ctx
    {
        /// <summary>Empty until the first fetch.</summary>
        public required ObservableValue<GlobalConfiguration?> configuration { get; init; }

        /// <summary>The callback learns whether there is a configuration now, a new or an earlier one.</summary>
        public required IReadOnlyReactiveEvent<Action<bool>?> updateConfigurationTrigger { get; init; }

        public required ReadOnlyObservableValue<bool> updateConfigurationOverTime { get; init; }
        public required GlobalConfigApiClient apiClient { get; init; }
    }

    public GlobalConfigPm(Ctx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.updateConfigurationTrigger.Subscribe(async callback =>
        {
            await Keep(UpdateAsync());
            callback?.Invoke(ctx.configuration.Value is not null);
        }));
        AddUnsafe(new ConfigUpdateTimer(ctx.updateConfigurationOverTime, UpdateAsync));
    }

    /// <summary>Whoever asks while an update is under way waits for that one.</summary>
    Task UpdateAsync() => _update.IsCompleted ? _update = FetchAsync() : _update;

    async Task FetchAsync()
    {
        try
        {
            _ctx.configuration.Value = Read(await Keep(_ctx.apiClient.GetUserConfigAsync()));
        }
        catch (Exception error)
        {
            Debug.LogException(error);
        }
    }

    static GlobalConfiguration Read(GlobalConfigGetResponseData response) => new(
        response.tierId, response.tournamentId, response.groupTournamentMap, Read(response.ab?.@default, response.ab?.groups), response.paymentMethods ?? []);

    static AbGroupsConfiguration Read(GlobalConfigDefaultResponse? common, GlobalConfigGroupsResponse? groups) => new()
    {
        defaultAdsGroupConfig = common?.ad is { } ads ? Read(ads) : default,
        defaultTournamentGroupConfig = common?.tournament is { } tournament ? Read(tournament) : default,
        defaultWelcomePushGroupConfig = common?.welcomePush is { } welcomePush ? Read(welcomePush) : null,
        defaultMiscGroupConfig = common?.misc is { } misc ? Read(misc) : null,
        adsGroup = groups?.ad?.ToDictionary(group => group.Key, group => Read(group.Value)),
        tournamentsGroup = groups?.tournament?.ToDictionary(group => group.Key, group => Read(group.Value)),
        welcomePushGroup = groups?.welcomePush?.ToDictionary(group => group.Key, group => Read(group.Value)),
        miscGroup = groups?.misc?.ToDictionary(group => group.Key, group => Read(group.Value)),
    };

    static AdsGroupConfig Read(GlobalConfigAdsConfigResponse ads) => new(Read(ads.beforeGame), Read(ads.inGame), Read(ads.afterGame));

    static AdPlacementConfig Read(AdPlacementConfigResponse placement) =>
        new(ZentrixExtensions.GetAdPlacementTypeFromResponse(placement.type), placement.count, placement.gamesCount);

    static TournamentGroupConfig Read(GlobalConfigTournamentResponse tournament) => new()
    {
        ID = tournament.id,
        Ids = tournament.ids,
        IsAdsTournamentsVisible = !IsThisVersionAmong(tournament.hiddenAdsVersions ?? []),
        ActiveParticipationsLimit = tournament.activeParticipationLimit,
        MatchmakingDivisions = tournament.matchmakingDivisions ?? [0],
    };

    static WelcomePushGroupConfig Read(GlobalConfigWelcomePushResponse push) => new(push.enabled, push.delayBetween, push.pushLocalizeKeys ?? []);

    static MiscGroupConfig Read(GlobalConfigMiscConfigResponse misc) => new(new(misc.rateUs.enabled), new(misc.withdraw.minAmount));

    static bool IsThisVersionAmong(IEnumerable<string> versions) => versions.Select(FirstThreePieces).Contains(FirstThreePieces(new AppMetadata().Version));

    // What is missing counts as zero.
    static string FirstThreePieces(string version) => string.Join('.', $"{version}.0.0".Split('.').Take(3));
}
