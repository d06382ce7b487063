using Velkor.Engine.Drawing;
using Velkor.Zentrix.Look.Avatars;

namespace Velkor.Zentrix.Progress;

/// <summary>Builds the picture and amount of a reward.</summary>
static class RewardTile
{
    public static Node Build(AvatarCache avatars, RewardItem reward, float size = 88)
    {
        var picture = BuildPicture(avatars, reward, size);
        return reward.Type == RewardItemType.Avatar ? picture : Row(picture, Line(AmountOf(reward), Styles.Number.In(ColorOf(reward)))).Gap(Spacing.Small).Named("Reward");
    }

    public static Node BuildPicture(AvatarCache avatars, RewardItem reward, float size) => reward.Type switch
    {
        RewardItemType.Cash => Item(IsPile(reward) ? "cash-pile" : "cash", size),
        RewardItemType.Gems => Item(IsPile(reward) ? "gems-pile" : "gem", size),
        RewardItemType.Avatar => BuildAvatar(avatars, BuiltInAvatars.UrlOf(reward.Id), size),
        _ => Item("experience", size),
    };

    public static string AmountOf(RewardItem reward) => reward.Type switch
    {
        RewardItemType.Cash => Amounts.Money(reward.Amount),
        RewardItemType.Avatar => "",
        RewardItemType.ExperiencePercent => Translate("Rewards.PartOfLevel", $"{reward.Amount:0.##}"),
        _ => $"{reward.Amount:N0}",
    };

    /// <summary>Returns the color of the amount. Not for gold backgrounds.</summary>
    public static Color ColorOf(RewardItem reward) => reward.Type == RewardItemType.Cash ? Palette.GoldLight : Palette.White;

    static bool IsPile(RewardItem reward) => reward.IconId is "hard_2" or "hard_3" or "soft_2" or "soft_3";

    static Node BuildAvatar(AvatarCache avatars, string address, float size)
    {
        var avatar = new AvatarView(size);
        avatar.Show(avatars, address);
        return avatar;
    }
}
