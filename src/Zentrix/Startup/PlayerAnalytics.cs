using Velkor.Zentrix.Config;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Startup;

/// <summary>Sends the player's properties to analytics, now and on every change.</summary>
sealed class PlayerAnalytics(Session session) : BaseDisposable
{
    /// <summary>Call this once the profile is loaded. From then on, events contain the numbers of games and sessions.</summary>
    public void TrackPlayer()
    {
        var (player, wallet, analytics) = (session.Player, session.Wallet, session.Analytics);
        Own(player.Name.Subscribe(analytics.SetNickname));
        Own(player.AvatarImage.Subscribe(analytics.SetAvatarImage));
        Own(wallet.Gems.Subscribe(analytics.SetGemsBalance));
        Own(wallet.Cash.Subscribe(analytics.SetHardBalance));
        Own(player.GamesCount.Subscribe(analytics.SetGamesCount));
        Own(player.SessionNumber.Subscribe(analytics.SetSessionNum));
        Own(player.IsPayer.Subscribe(analytics.SetPayerFlag));
        Own(player.IsCheater.Subscribe(analytics.SetCheaterFlag));
        Own(player.PaymentsSum.Subscribe(analytics.SetPaymentsSum));
        Own(player.WithdrawSum.Subscribe(analytics.SetWithdrawSum));
        Own(player.AdsViewed.Subscribe(analytics.SetAdsViewed));
        Own(player.LifetimeAdsRevenue.Subscribe(analytics.SetUserLifetimeAdsRevenue));
    }

    /// <summary>Call this once the configuration is loaded.</summary>
    public void TrackGroups(Configuration configuration)
    {
        var analytics = session.Analytics;
        analytics.SetTournamentAbTestGroup(configuration.TournamentGroup);
        analytics.SetAdsAbTestGroup(configuration.AdsGroup);
        Own(session.Player.OnboardingABGroup.Subscribe(analytics.SetOnboardingAbTestGroup));
        Own(configuration.Global.Subscribe(global => analytics.SetTierId(global?.TierId)));
    }
}
