using Velkor.Zentrix.Config;

namespace Velkor.Zentrix.Startup;

/// <summary>Tells analytics who the player is, and whatever changes of that.</summary>
sealed class PlayerReports(Session session) : BaseDisposable
{
    /// <summary>To be called when the profile is there. Each event says from then on how many games and sessions there were.</summary>
    public void TellOfPlayer()
    {
        var (player, wallet, analytics) = (session.Player, session.Wallet, session.Analytics);
        Own(player.Name.Subscribe(analytics.SetNickname));
        Own(player.AvatarImage.Subscribe(analytics.SetAvatarImage));
        Own(wallet.Gems.Subscribe(analytics.SetGemsBalance));
        Own(wallet.Cash.Subscribe(analytics.SetHardBalance));
        Own(player.GamesCount.Subscribe(analytics.SetGamesCount));
        Own(player.SessionNum.Subscribe(analytics.SetSessionNum));
        Own(player.Payer.Subscribe(analytics.SetPayerFlag));
        Own(player.Cheater.Subscribe(analytics.SetCheaterFlag));
        Own(player.PaymentsSum.Subscribe(analytics.SetPaymentsSum));
        Own(player.WithdrawSum.Subscribe(analytics.SetWithdrawSum));
        Own(player.AdsViewed.Subscribe(analytics.SetAdsViewed));
        Own(player.LifetimeAdsRevenue.Subscribe(analytics.SetUserLifetimeAdsRevenue));
    }

    /// <summary>To be called when the configuration is there, too.</summary>
    public void TellOfGroups(Configuration configuration)
    {
        var analytics = session.Analytics;
        analytics.SetTournamentAbTestGroup(configuration.TournamentGroup);
        analytics.SetAdsAbTestGroup(configuration.AdsGroup);
        Own(session.Player.OnboardingABGroup.Subscribe(analytics.SetOnboardingAbTestGroup));
        Own(configuration.Global.Subscribe(global => analytics.SetTierId(global?.TierId)));
    }
}
