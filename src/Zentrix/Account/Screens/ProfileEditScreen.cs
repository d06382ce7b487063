using Velkor.Engine.Layout;
using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>Changes the player's name and avatar.</summary>
sealed class ProfileEditScreen : FormScreen
{
    const int AvatarsInRow = 4;

    readonly Session _session;
    readonly PlayerProfile _profile;
    readonly FormField _name;
    readonly ObservableValue<string?> _avatar;
    Outcome _nameOutcome;
    Outcome _avatarOutcome;

    public ProfileEditScreen(Session session, PlayerProfile profile)
    {
        (_session, _profile) = (session, profile);
        var player = session.Player;
        (_name, _avatar) = (Fields.Name(player.Name.Value ?? ""), new(player.AvatarImage.Value));
        var preview = new AvatarView(260);
        var avatars = player.Inventory.UnlockedAvatars.Select(avatar => new SelectAvatarButton(session.Avatars, avatar, _avatar).Node);
        LayOutBelow(
            "ProfileEdit.Title",
            Column(Row(preview).Along(Align.Center), Form("ProfileEdit", [_name], MainButton("ProfileEdit.Save", "check"))).Gap(Spacing.Medium),
            Grid(AvatarsInRow, [.. avatars]).Gap(Spacing.Medium));
        preview.Show(session.Avatars, _avatar);
        Node.Own(_avatar);
    }

    /// <summary>Sends both changes. Each one is applied if the server accepts it.</summary>
    protected override async Task<Outcome> SendAsync()
    {
        var name = _profile.ChangeNameAsync(_name.Text);
        var avatar = ChangeAvatarAsync();
        _nameOutcome = await name;
        _avatarOutcome = await avatar;
        return (Outcome)Math.Max((int)_nameOutcome, (int)_avatarOutcome);
    }

    protected override void OnRefused()
    {
        if (_avatarOutcome == Outcome.Refused) ShowError("ProfileEdit.AvatarRefused");
        if (_nameOutcome == Outcome.Refused) base.OnRefused();
    }

    Task<Outcome> ChangeAvatarAsync() => _avatar.Value is { } avatar && avatar != _session.Player.AvatarImage.Value
        ? _profile.ChangeAvatarAsync(avatar)
        : Task.FromResult(Outcome.Success);
}
