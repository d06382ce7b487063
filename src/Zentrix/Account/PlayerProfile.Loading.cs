using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account;

// Copies the server's profile to the player's state.
public sealed partial class PlayerProfile
{
    async Task ReadAsync(ProfileGetResponseData profile)
    {
        session.Wallet.Update(profile.Items.Balance);
        var player = session.Player;
        player.IsBanned.Value = profile.Status.IsBanned;
        ReadUpdates(profile);
        player.IsPayer.Value = profile.IsPayer;
        player.IsCheater.Value = profile.IsCheater;
        player.AdsViewed.Value = profile.AdsViewed;
        player.LifetimeAdsRevenue.Value = profile.LifetimeAdsRevenue;
        // Players without an avatar get the first one.
        if (string.IsNullOrEmpty(profile.AvatarImage)) await SendAvatarAsync(session.Avatars.Free[0]);
        player.GamesCount.Value = profile.GamesCount;
        player.OnboardingStatus.Value = ParseOnboardingStatus(profile.OnboardingStatus);
    }

    /// <summary>Reads everything that can change during a session.</summary>
    void ReadUpdates(ProfileGetResponseData profile)
    {
        // A confirmed address is never unset. It is set here if the response to its confirmation was lost.
        if (profile.Validated) (session.Player.Email.Value, session.Player.IsEmailConfirmed.Value) = (profile.Email, true);
        session.Player.Name.Value = profile.Name;
        if (!string.IsNullOrEmpty(profile.AvatarImage)) session.Player.AvatarImage.Value = profile.AvatarImage;
        AddAvatars(profile.Items.Avatars ?? []);
        session.Player.Inventory.AdFreeEntries.Value = profile.Items.NoAds;
        session.Player.FreeStopsLeft.Value = profile.FreeStopsLeft;
        session.Player.PaymentsSum.Value = profile.PaymentSum;
        session.Player.WithdrawSum.Value = profile.WithdrawSum;
        // The server doesn't count a running game yet.
        session.Player.GamesCount.Value = Math.Max(session.Player.GamesCount.Value, profile.GamesCount);
    }

    /// <summary>Won avatars come first, starting with the latest.</summary>
    void AddAvatars(IEnumerable<string> won)
    {
        var avatars = session.Player.Inventory.UnlockedAvatars;
        if (avatars.Count == 0) foreach (var avatar in session.Avatars.Free) avatars.Add(avatar);
        foreach (var avatar in won.Select(BuiltInAvatars.UrlOf).Except(avatars).ToArray()) avatars.Insert(0, avatar);
    }

    static ServerOnboardingStatus ParseOnboardingStatus(string? status) => status switch
    {
        "created" => ServerOnboardingStatus.TutorialGame,
        "committed" => ServerOnboardingStatus.Register,
        "configured" => ServerOnboardingStatus.FakeGames,
        "fake_games_completed" => ServerOnboardingStatus.WithdrawTutorial,
        _ => ServerOnboardingStatus.Completed,
    };
}
