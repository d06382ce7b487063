namespace Velkor.Zentrix.Progress;

/// <summary>One reward of a level, a daily bonus or a gift.</summary>
/// <param name="IconId">Picture for the amount of a currency, such as "soft_1" for a few gems or "hard_3" for a pile of cash.</param>
/// <param name="Id">ID of an avatar.</param>
public sealed record RewardItem(RewardItemType Type, double Amount, string IconId = "", string Id = "")
{
    public string AnalyticsName => Type switch
    {
        RewardItemType.Cash => "hard_currency",
        RewardItemType.Gems => "gems_currency",
        RewardItemType.Avatar => "avatar",
        RewardItemType.Experience => "experience",
        RewardItemType.ExperiencePercent => "experience_percent",
        _ => $"{Type:d}",
    };

    /// <summary>Throws for an unknown type.</summary>
    public static RewardItem Read(RewardItemResponseData response) =>
        new(ReadType(response.Type), response.Amount, response.IconId ?? "", response.ItemId ?? "");

    static RewardItemType ReadType(string? type) => type switch
    {
        "token" => RewardItemType.Cash,
        "ticket" => RewardItemType.Gems,
        "avatar" => RewardItemType.Avatar,
        "exp" or "experience" => RewardItemType.Experience,
        "experience_percent" or "experience_percentage" => RewardItemType.ExperiencePercent,
        _ => throw new InvalidDataException($"Reward type \"{type}\" is not supported!"),
    };
}
