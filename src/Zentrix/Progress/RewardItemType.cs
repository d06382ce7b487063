namespace Velkor.Zentrix.Progress;

public enum RewardItemType
{
    Cash,

    Gems,

    Avatar,

    Experience,

    /// <summary>Experience in percent of the current level.</summary>
    ExperiencePercent,
}
