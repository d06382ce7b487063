using Velkor.Zentrix.Account.Api;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments.Data;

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
        player.Inventory.NoAds.Value = profile.items.no_ads;
        player.payer.Value = profile.is_payer;
        player.cheater.Value = profile.is_cheater;
        player.paymentsSum.Value = profile.payment_sum;
        player.withdrawSum.Value = profile.withdraw_sum;
        player.adsViewed.Value = profile.ads_viewed;
        player.lifetimeAdsRevenue.Value = profile.lifetime_ads_revenue;
        SetModifiers(profile.active_modifiers ?? []);
        SetOpenedAvatars(profile.items.avatars ?? []);
        await SetAvatarAsync(profile.avatar_image);
        player.gamesCount.Value = profile.games_count;
        player.tutorialStep.Value = GetTutorialStateByOnboardingStatus(profile.onboarding_status);
        player.AllTournamentsCtx.TournamentPass.Value = ParseTournamentPassResponse(profile.tournament_pass);
    }

    void SetModifiers(IEnumerable<ProfileGetResponseData.ActiveModifierResponseData> responses)
    {
        var modifiers = session.Player.Inventory.ActiveModifiers;
        modifiers.Clear();
        foreach (var response in responses)
        {
            if (response.type != "medal_multiplier")
            {
                Debug.LogError($"Modifier with type=\"{response.type}\" not supported!");
                continue;
            }
            var modifier = new ModifierData(DateTimeOffset.FromUnixTimeSeconds(response.started_at)) { type = ModifierType.MedalModifier };
            modifier.amount.Value = response.amount;
            modifier.durationInSeconds.Value = response.duration;
            modifier.enabled.Value = true;
            modifiers.Add(modifier);
        }
    }

    /// <summary>Those that the player won come first, the latest in front.</summary>
    void SetOpenedAvatars(IEnumerable<string> wonAvatars)
    {
        var avatars = session.Player.Inventory.OpenedAvatars;
        avatars.Clear();
        foreach (var avatar in session.Avatars.BuiltIn) avatars.Add(avatar);
        foreach (var id in wonAvatars) avatars.Insert(0, ZentrixExtensions.GetAvatarUrl(id));
    }

    /// <summary>The first avatar is everybody's until another is chosen.</summary>
    async Task SetAvatarAsync(string? avatar)
    {
        if (string.IsNullOrEmpty(avatar)) await SendAvatarAsync(session.Avatars.BuiltIn.First());
        else session.Player.avatarImage.Value = avatar;
    }

    static TutorialStep GetTutorialStateByOnboardingStatus(string? status) => status switch
    {
        "created" => TutorialStep.TUTORIAL_GAME,
        "committed" => TutorialStep.REGISTER,
        "configured" => TutorialStep.FAKE_GAMES,
        "fake_games_completed" => TutorialStep.WITHDRAW_TUTORIAL,
        _ => TutorialStep.COMPLETED,
    };

    static TournamentPassData? ParseTournamentPassResponse(ProfileGetResponseData.TournamentPass pass) =>
        string.IsNullOrEmpty(pass.tournament_id) ? null : new()
        {
            tournamentId = pass.tournament_id,
            adPayed = pass.ad_payment,
            medalMultiplier = pass.medal_multiplier,
            medalMultiplierModifier = pass.medal_multiplier_modifier,
        };
}
