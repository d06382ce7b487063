using Velkor.Engine.Layout;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Account.Screens;
using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Onboarding;

/// <summary>Asks a new player for a name and an avatar. Both are preselected, so that one press is enough.</summary>
sealed class CreateProfileScreen : FormScreen
{
    const int AvatarsInRow = 4;
    const double SecondsToSeeSuccess = 1;

    readonly Session _session;
    readonly PlayerProfile _profile;
    readonly FormField _name;
    readonly ObservableValue<string?> _avatar;

    public CreateProfileScreen(Session session, PlayerProfile profile)
    {
        (_session, _profile) = (session, profile);
        (_name, _avatar) = (Fields.Name(session.Player.Name.Value ?? ""), new(session.Player.AvatarImage.Value));
        var hint = MakeButton(Row(Item("hand", 64), Term("Onboarding.NameHint", Styles.Small)).Gap(Spacing.Small).Along(Align.Center));
        hint.Clicked += () => hint.Node.Active = false;
        _name.Input.FocusChanged += _ => hint.Node.Active = false;
        _name.Input.Suggestion = _name.Text;
        var avatars = Grid(AvatarsInRow, [.. session.Player.Inventory.UnlockedAvatars.Select(avatar => new SelectAvatarButton(session.Avatars, avatar, _avatar).Node)]);
        FullScreen(
                Column(
                    Term("Onboarding.WhoAreYou", Styles.Title.Centered()),
                    Scroll(avatars.Gap(Spacing.Medium).Pad((Spacing.Small, Spacing.Medium))).Grow(),
                    hint, Form("ProfileEdit", [_name], MainButton("Onboarding.Save", "check")), TermsAndPrivacy(session))
                    .Gap(Spacing.Medium).Pad(new(Spacing.Side, 2 * Spacing.Huge, Spacing.Side, Spacing.Large)).Fill().With(new RiseIn()))
            .Named("CreateProfile").Add(this);
        Node.Own(_avatar);
    }

    /// <summary>Focuses no field, because the suggested name can be kept.</summary>
    protected override void OnStart() { }

    protected override async Task<Outcome> SendAsync()
    {
        _session.Analytics.TutorialStep("create_profile");
        var nameChange = _profile.ChangeNameAsync(_name.Text);
        // Not awaited: if saving the avatar fails, the player can choose it again later.
        if (_avatar.Value is { } avatar && avatar != _session.Player.AvatarImage.Value) _ = _profile.ChangeAvatarAsync(avatar);
        var outcome = await nameChange;
        if (outcome == Outcome.Success) await App.Clock.Unscaled.Delay(SecondsToSeeSuccess);
        return outcome;
    }
}
