using Velkor.Framework.Utilities;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Location;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Wallet;
using Velkor.Zentrix.Tournaments.Api;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments;

// The way into a game. A free entry takes a no-ads item, or advertisements; the others take money.
public sealed partial class MultipassTournamentGamePm
{
    /// <summary>Where tokens can be won depends on where the player is.</summary>
    async Task<bool> IsLocationAllowedAsync(TournamentInfoData entry)
    {
        if (entry.MultipassData.totalReward.tokens <= 0) return true;
        _ctx.ShowWaitingScreen.Notify();
        var check = new TaskCompletionSource<LocationCheckStatus>();
        _ctx.CheckLocationWithCallbackEvent.Notify(
            new() { source = "play_in_tournament", type = LocationCheckType.BY_IP_WITH_GEO, isHardCheck = false }, check.SetResult);
        var status = await Keep(check.Task);
        _ctx.HideWaitingScreen.Notify();
        return status == LocationCheckStatus.ALLOWED;
    }

    /// <summary>Pays, and gets the pass; empty when the player can't or doesn't want to.</summary>
    async Task<EntryType?> TryEnterAsync(TournamentInfoData entry)
    {
        var isFree = entry.IsAdsEntry || entry is { GemsEntryFee: 0, HardEntryFee: 0 };
        if (!isFree) return await TryEnterByCurrencyVariant(entry) ? EntryType.PAID : null;
        if (_ctx.NoAds.Value > 0) return await TryEnterByNoAdsVariant(entry) ? EntryType.NO_ADS : null;
        return await TryEnterByAdsVariantAsync(entry) ? EntryType.ADS : null;
    }

    async Task<bool> TryEnterByNoAdsVariant(TournamentInfoData entry)
    {
        var (tournament, count) = (entry.MultipassData, _ctx.NoAds.Value);
        if (!await TryStartNewGameAsync(entry, isFree: true)) return false;
        _ctx.NoAds.Value = count - 1;
        _ctx.Analytics.CurrencySpend(
            entry.ContextSource ?? "", 1, "no_ads", count, count - 1, tournament.id, GetEnglishName(tournament), tournament.systemName,
            tournament.game.type.ToString());
        return true;
    }

    async Task<bool> TryEnterByAdsVariantAsync(TournamentInfoData entry) =>
        GetAdsBeforeGame(entry) is { } ads
        && await TryWatchAdsAsync(ads, "tournament_before_game")
        && await TryStartNewGameAsync(entry, isFree: true);

    async Task<bool> TryEnterByCurrencyVariant(TournamentInfoData entry)
    {
        if (PredictPayEntryCost(entry)) return await TryStartNewGameAsync(entry, isFree: false);
        var freeEntry = _ctx.AllTournaments.GetFirstAdsEntryInfoByGame(entry.MultipassData.game.type);
        _ctx.ShowNoMoneyScreenCommand.Execute(new(freeEntry is not null && freeEntry.IsOpen(), entry.ContextSource, entry));
        return false;
    }

    bool PredictPayEntryCost(TournamentInfoData entry)
    {
        var balance = _ctx.BalancePM.BalanceData;
        return balance.GemsBalance.Value >= entry.GemsEntryFee
            && balance.HardBalance.Balance.Value.RoundWithTolerance(5) >= entry.HardEntryFee.RoundWithTolerance(5);
    }

    async Task<bool> TryStartNewGameAsync(TournamentInfoData entry, bool isFree)
    {
        ShowLoading(LoadingScreenType.EnterTournament);
        var answer = await AskAsync(() => StartNewGameAsync(entry), _ctx.ShowNoInternetConnectionScreenEvent);
        if (answer is null) return false;

        var tournament = entry.MultipassData;
        _ctx.TournamentPass.Value = new() { passId = answer.tournament_pass_id, tournamentId = tournament.id, adPayed = isFree };
        entry.EntryTimerData?.UpdateFromUnixEpoch(answer.ad_start_available_at);
        _ctx.BalancePM.CheckBalance(answer.balance, new BalanceAnalytics.CurrencyChangeAnalyticsData
        {
            Source = entry.ContextSource,
            TournamentId = tournament.id,
            TournamentName = GetEnglishName(tournament),
            TournamentSystemName = tournament.systemName,
            GameType = tournament.game.type.ToString(),
            PoolSize = GetPoolSize(_ctx.MatchmakingDivision.Value),
        });
        return true;
    }

    async Task<GameStartResponseData> StartNewGameAsync(TournamentInfoData entry)
    {
        using var block = _ctx.Session.BlockInput();
        return await _ctx.APIClient.StartNewGameAsync(entry);
    }

    // Advertisements

    /// <summary>Empty when this player's settings have no free entries.</summary>
    MultipleAdsWatchData? GetAdsBeforeGame(TournamentInfoData entry)
    {
        var placement = _ctx.AdsGroupConfig.Value.beforeGame;
        if (placement.type == AdPlacementType.banner) return null;
        if (!IsDue(placement, IsFirstGame(entry))) return default(MultipleAdsWatchData);
        var type = GetAdvertisementType(placement)
            ?? throw new NotSupportedException($"Ads config before_game with type=\"{placement.type}\" unsupported!");
        return new("free_tournament", type, placement.count, retryAllowed: false);
    }

    /// <summary>What a game that was entered with advertisements costs before its score counts.</summary>
    MultipleAdsWatchData GetAdsAfterGame(EntryType entryType, bool isFirstGame)
    {
        var placement = _ctx.AdsGroupConfig.Value.afterGame;
        return entryType == EntryType.ADS && IsDue(placement, isFirstGame) && GetAdvertisementType(placement) is { } type
            ? new(null, type, placement.count, retryAllowed: true)
            : default;
    }

    bool IsDue(AdPlacementConfig placement, bool isFirstGame) =>
        !isFirstGame && !_ctx.OnboardingIgnoreAds.Value && _ctx.GamesCount.Value >= placement.gamesCount;

    static AdvertisementType? GetAdvertisementType(AdPlacementConfig placement) => placement.type switch
    {
        AdPlacementType.interstitial => AdvertisementType.INTERSTITIAL,
        AdPlacementType.rewarded => AdvertisementType.REWARDED,
        _ => null,
    };

    async Task<bool> TryWatchAdsAsync(MultipleAdsWatchData ads, string placement)
    {
        if (ads.totalCount == 0) return true;
        HideLoading();
        return await Keep(_ctx.AdvertisementService.ShowMultipleAdsAsync(ads, placement)) >= ads.totalCount;
    }
}
