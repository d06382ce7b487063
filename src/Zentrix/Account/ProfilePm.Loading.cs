using Velkor.Zentrix.Account.Api;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Account;

// Brings the server's profile into the player's record.
public sealed partial class ProfilePm
{
    const int DEFAULT_AVATARS_COUNT = 30;

    async Task LoadProfileDataAsync()
    {
        var profile = await Keep(_ctx.profileApiClient.GetProfileAsync());
        _ctx.BalancePM.CheckBalance(profile.items.balance, null);

        var player = _ctx.profileData;
        player.name.Value = profile.name;
        player.email.Value = profile.email;
        player.isBanned.Value = profile.status.code == "banned";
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
        foreach (var (key, value) in profile.custom_properties) player.customProperties[key] = value;
    }

    void SetModifiers(IEnumerable<ProfileGetResponseData.ActiveModifierResponseData> responses)
    {
        var modifiers = _ctx.profileData.Inventory.ActiveModifiers;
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
        var avatars = _ctx.profileData.Inventory.OpenedAvatars;
        avatars.Clear();
        foreach (var avatar in _ctx.avatarsList.Take(DEFAULT_AVATARS_COUNT)) avatars.Add(avatar);
        foreach (var id in wonAvatars) avatars.Insert(0, ZentrixExtensions.GetAvatarUrl(id));
    }

    async Task SetAvatarAsync(string? avatar)
    {
        if (!string.IsNullOrEmpty(avatar)) _ctx.profileData.avatarImage.Value = avatar;
        else if (!await TryChangeAvatarAsync(_ctx.avatarsList[0])) throw new InvalidOperationException("Change avatar on load failure.");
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
