using Velkor.Engine.Platform;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Account.Api;
using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Browser;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Storage;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Startup;

/// <summary>How the features are put together. A server failure of any of them shows the internal-error screen.</summary>
public sealed partial class ProfileGamingState
{
    ZentrixAdvertisementService _advertisement = null!;

    NavigationCtx _navigationCtx = null!;

    PlayerTournaments _playerTournaments = null!;

    PlayerLeaderboards _playerLeaderboards = null!;

    PlayerActivities _playerActivities = null!;

    static ContentStorage Content { get; } = new();

    NetworkSettings Network => _session.Settings.NetworkSettings;

    ProfileApiClient CreateProfileApiClient() => new(_session.Server);

    void CreateAdvertisementService() => _advertisement = AddUnsafe(new ZentrixAdvertisementService(_session, _advertisementNetwork)
    {
        FindTournamentPassId = () => _playerTournaments.PassId,
    });

    void ReportPlayerToAnalytics()
    {
        var (player, balance, analytics) = (_profileData, _profileData.BalanceData, _session.Analytics);
        AddUnsafe(player.name.Subscribe(analytics.SetNickname));
        AddUnsafe(player.avatarImage.Subscribe(analytics.SetAvatarImage));
        AddUnsafe(balance.GemsBalance.Subscribe(analytics.SetGemsBalance));
        AddUnsafe(balance.HardBalance.Balance.Subscribe(analytics.SetHardBalance));
        AddUnsafe(player.gamesCount.Subscribe(analytics.SetGamesCount));
        AddUnsafe(player.sessionNum.Subscribe(analytics.SetSessionNum));
        AddUnsafe(player.payer.Subscribe(analytics.SetPayerFlag));
        AddUnsafe(player.cheater.Subscribe(analytics.SetCheaterFlag));
        AddUnsafe(player.paymentsSum.Subscribe(analytics.SetPaymentsSum));
        AddUnsafe(player.withdrawSum.Subscribe(analytics.SetWithdrawSum));
        AddUnsafe(player.adsViewed.Subscribe(analytics.SetAdsViewed));
        AddUnsafe(player.lifetimeAdsRevenue.Subscribe(analytics.SetUserLifetimeAdsRevenue));
        analytics.SetTournamentAbTestGroup(_serverSettings.TournamentGroup);
        analytics.SetAdsAbTestGroup(_serverSettings.AdsGroup);
        AddUnsafe(player.onboardingABGroup.Subscribe(analytics.SetOnboardingAbTestGroup));
        AddUnsafe(_configuration.globalConfiguration.Subscribe(configuration => analytics.SetTierId(configuration?.tierId)));
    }

    void CreateNavigationCtx() => _navigationCtx = AddUnsafe(new NavigationCtx
    {
        BlockInput = _session.BlockInput,
        ShowInternalErrorScreenEvent = _profile.showInternalErrorScreenEvent,
    });

    void CreateTournaments()
    {
        _playerTournaments = AddUnsafe(new PlayerTournaments(_session, _serverSettings, _location, _player, _progress, _advertisement, _games)
        {
            ShowNoMoney = _tournaments.showNoMoneyScreenCommand.Execute,
            ShowResult = _tournaments.showTournamentParticipationResultScreenCommand.Execute,
        });
        // For features that aren't rebuilt yet
        AddUnsafe(_playerTournaments.Updated.Subscribe(_tournaments.tournamentsRepositoryUpdated.Notify));
        AddUnsafe(_playerTournaments.EntriesChanged.Subscribe(_profileData.AllTournamentsCtx.RefreshTournamentsUiListCommand.Execute));
        AddUnsafe(_tournaments.startNewTournamentParticipationCommand.Subscribe(entry => _ = _playerTournaments.PlayAsync(entry)));
    }

    void CreateApplicationScreensEntity() => AddUnsafe(new ApplicationScreensEntity(new()
    {
        profile = _profile,
        Session = _session,
        profileData = _profileData,
        configuration = _configuration,
        tournaments = _tournaments,
        screens = _screens,
        startupSettings = _links.Latest,
        localKeyValueStorage = _session.LocalStorage,
        remoteKeyValueStorage = _session.Storage,
        analytics = _session.Analytics,
        UiBuilderCtx = _session.Ui,
        NavigationCtx = _navigationCtx,
        LeaderboardsCtx = _playerLeaderboards.Ctx,
        RecentTab = new RecentTab(_session, _playerTournaments, _playerLeaderboards, _playerActivities),
    }));

    void CreateActivities()
    {
        _playerActivities = AddUnsafe(new PlayerActivities(_session, _permission, _playerTournaments, _playerLeaderboards));
        AddUnsafe(_screens.showActivityDetailsEvent.Subscribe(_playerActivities.MarkSeen));
        AddUnsafe(_menu.tryToShowActivitiesResult.Subscribe(async () =>
        {
            await Keep(_playerActivities.ShowNewsAsync());
            _menu.activitiesResultsShown.Notify();
        }));
    }

    void CreateMenuScreenChain() => AddUnsafe(new MenuScreenChain(_menu, _screens, _shell.IsPolling));
}
