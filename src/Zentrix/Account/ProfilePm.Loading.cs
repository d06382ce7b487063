/*
 * Copies a loaded server profile into the wallet, the player and the inventory, and translates the
 * onboarding status into a tutorial step. ReadAsync goes through the profile from top to bottom
 * and waits for the server only when the profile has no avatar and the first free one must be
 * sent. The avatar list is rebuilt on each read instead of merged.
 */
using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Account.Api;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account;

// Brings the server's profile into the player's record.
public sealed partial class ProfilePm
{
    async Task ReadAsync(ProfileGetResponseData profile)
    {
        session.Wallet.CheckBalance(profile.items.balance, null);
        var player = session.Player;
        player.name.Value = profile.name;
        player.email.Value = profile.email;
        player.isBanned.Value = profile.status.IsBanned;
        player.emailValidated.Value = profile.validated;
        ReadGameItems(profile);
        player.payer.Value = profile.is_payer;
        player.cheater.Value = profile.is_cheater;
        player.paymentsSum.Value = profile.payment_sum;
        player.withdrawSum.Value = profile.withdraw_sum;
        player.adsViewed.Value = profile.ads_viewed;
        player.lifetimeAdsRevenue.Value = profile.lifetime_ads_revenue;
        SetOpenedAvatars(profile.items.avatars ?? []);
        // A failed avatar request ends the method here, so the games count and the tutorial step
        // below keep their earlier values.
        await SetAvatarAsync(profile.avatar_image);
        player.gamesCount.Value = profile.games_count;
        player.tutorialStep.Value = GetTutorialStateByOnboardingStatus(profile.onboarding_status);
    }

    void ReadGameItems(ProfileGetResponseData profile)
    {
        session.Player.Inventory.NoAds.Value = profile.items.no_ads;
        session.Player.freeStopsLeft.Value = profile.free_stops_left;
    }

    /// <summary>Those that the player won come first, the latest in front.</summary>
    void SetOpenedAvatars(IEnumerable<string> wonAvatars)
    {
        // Free avatars are appended in their own order, then each won one is put at the front,
        // which reverses the server's order. With free avatars a and b and won avatars x and y,
        // the list becomes y, x, a, b.
        var avatars = session.Player.Inventory.OpenedAvatars;
        // Without this, a second read would add all the avatars again.
        avatars.Clear();
        foreach (var avatar in session.Avatars.Free) avatars.Add(avatar);
        foreach (var id in wonAvatars) avatars.Insert(0, RemoteFakeImages.AddressOf(id));
    }

    /// <summary>The first avatar is everybody's until another is chosen.</summary>
    async Task SetAvatarAsync(string? avatar)
    {
        // Needs at least one free avatar, as an empty list would throw here. Null and empty both
        // count as no avatar.
        if (string.IsNullOrEmpty(avatar)) await SendAvatarAsync(session.Avatars.Free[0]);
        else session.Player.avatarImage.Value = avatar;
    }

    /// <summary>
    /// A null or unknown status counts as completed, so a status that is new on the server skips
    /// the tutorial until it gets a case here.
    /// </summary>
    static TutorialStep GetTutorialStateByOnboardingStatus(string? status) => status switch
    {
        "created" => TutorialStep.TUTORIAL_GAME,
        "committed" => TutorialStep.REGISTER,
        "configured" => TutorialStep.FAKE_GAMES,
        "fake_games_completed" => TutorialStep.WITHDRAW_TUTORIAL,
        _ => TutorialStep.COMPLETED,
    };
}
