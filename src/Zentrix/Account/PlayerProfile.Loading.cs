using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account;

// Brings the server's profile into the player's record.
public sealed partial class PlayerProfile
{
    async Task ReadAsync(ProfileGetResponseData profile)
    {
        session.Wallet.Update(profile.items.balance);
        var player = session.Player;
        player.Name.Value = profile.name;
        player.IsBanned.Value = profile.status.IsBanned;
        ReadItems(profile);
        player.Payer.Value = profile.is_payer;
        player.Cheater.Value = profile.is_cheater;
        player.AdsViewed.Value = profile.ads_viewed;
        player.LifetimeAdsRevenue.Value = profile.lifetime_ads_revenue;
        await SetAvatarAsync(profile.avatar_image);
        player.GamesCount.Value = profile.games_count;
        player.TutorialStep.Value = GetTutorialStateByOnboardingStatus(profile.onboarding_status);
    }

    void ReadItems(ProfileGetResponseData profile)
    {
        // An account stays one. The answer that made it one may have been lost.
        if (profile.validated) (session.Player.Email.Value, session.Player.EmailValidated.Value) = (profile.email, true);
        AddAvatars(profile.items.avatars ?? []);
        session.Player.Inventory.NoAds.Value = profile.items.no_ads;
        session.Player.FreeStopsLeft.Value = profile.free_stops_left;
        session.Player.PaymentsSum.Value = profile.payment_sum;
        session.Player.WithdrawSum.Value = profile.withdraw_sum;
        // The server doesn't count a game that is under way.
        session.Player.GamesCount.Value = Math.Max(session.Player.GamesCount.Value, profile.games_count);
    }

    /// <summary>Those that the player won come first, the latest in front.</summary>
    void AddAvatars(IEnumerable<string> won)
    {
        var avatars = session.Player.Inventory.OpenedAvatars;
        if (avatars.Count == 0) foreach (var avatar in session.Avatars.Free) avatars.Add(avatar);
        foreach (var avatar in won.Select(RemoteFakeImages.AddressOf).Except(avatars).ToArray()) avatars.Insert(0, avatar);
    }

    /// <summary>The first avatar is everybody's until another is chosen.</summary>
    async Task SetAvatarAsync(string? avatar)
    {
        if (string.IsNullOrEmpty(avatar)) await SendAvatarAsync(session.Avatars.Free[0]);
        else session.Player.AvatarImage.Value = avatar;
    }

    static TutorialStep GetTutorialStateByOnboardingStatus(string? status) => status switch
    {
        "created" => TutorialStep.TUTORIAL_GAME,
        "committed" => TutorialStep.REGISTER,
        "configured" => TutorialStep.FAKE_GAMES,
        "fake_games_completed" => TutorialStep.WITHDRAW_TUTORIAL,
        _ => TutorialStep.COMPLETED,
    };
}
