using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Progress;

/// <summary>A thing that is given: its picture and how much of it.</summary>
static class RewardTile
{
    public static Node Build(RemoteSpritesStorage avatars, RewardItem reward, float size = 88) => reward.Type switch
    {
        RewardItemType.Tokens => Build(IsPile(reward) ? "tokens-pile" : "token", Amounts.Tokens(reward.Amount), size),
        RewardItemType.Gems => Build(IsPile(reward) ? "gems-pile" : "gem", $"{reward.Amount:N0}", size),
        RewardItemType.Avatar => BuildAvatar(avatars, RemoteFakeImages.AddressOf(reward.Id), size),
        RewardItemType.Experience => Build("experience", $"{reward.Amount:N0}", size),
        _ => Build("experience", $"{reward.Amount:0.#}%", size),
    };

    static bool IsPile(RewardItem reward) => reward.IconId is "hard_2" or "hard_3" or "soft_2" or "soft_3";

    static Node Build(string item, string amount, float size) => Row(Item(item, size), Line(amount, Styles.Number)).Gap(Room.Small).Named("Reward");

    static Node BuildAvatar(RemoteSpritesStorage avatars, string address, float size)
    {
        var avatar = new AvatarView(size);
        avatar.Show(avatars, address);
        return avatar;
    }
}
