using LocalServer.Core;
using LocalServer.Money;

namespace LocalServer.Rewards;

/// <summary>A reward in the format of the client.</summary>
/// <param name="Type">"token", "ticket", "avatar" or "experience_percent".</param>
/// <param name="IconId">The picture for the amount: "soft_1" shows a few gems, "soft_3" a heap.</param>
/// <param name="ItemId">The avatar's URL.</param>
sealed record Reward(string Type, decimal Amount, string IconId = "", string ItemId = "")
{
    public int Duration => 0;
    public string Bucket => "";

    /// <summary>Bonus cash: can be played with, but not withdrawn.</summary>
    public static Reward Cash(long cents) => new("token", cents / 100m, $"hard_{Size(cents, 50, 1_50)}");

    public static Reward Gems(long amount) => new("ticket", amount, $"soft_{Size(amount, 75, 150)}");

    public static Reward Avatar(string address) => new("avatar", 1, ItemId: address);

    /// <summary>Experience in percent of the current level.</summary>
    public static Reward Experience(int percent) => new("experience_percent", percent);

    public static void Give(Call call, Reward[] rewards, string reason, string subject = "")
    {
        foreach (var reward in rewards)
            reward.Give(call, reason, subject);
    }

    void Give(Call call, string reason, string subject)
    {
        switch (Type)
        {
            case "token":
                Wallet.Give(call, Currency.Bonus, (long)(Amount * 100), reason, subject);
                break;
            case "ticket":
                Wallet.Give(call, Currency.Gems, (long)Amount, reason, subject);
                break;
            case "avatar":
                WonAvatars.Add(call, ItemId);
                break;
            case "experience_percent":
                LevelRoad.Gain(call, (double)Amount);
                break;
        }
    }

    static int Size(long amount, long medium, long large) => amount < medium ? 1 : amount < large ? 2 : 3;
}
