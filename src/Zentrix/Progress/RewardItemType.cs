namespace Velkor.Zentrix.Progress;

public enum RewardItemType
{
    /// <summary>Money.</summary>
    Cash,

    Gems,

    /// <summary>A picture to wear.</summary>
    Avatar,

    Experience,

    /// <summary>Experience as a part of the level that the player is at.</summary>
    ExperiencePercent,
}
