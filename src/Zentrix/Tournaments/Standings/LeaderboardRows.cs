using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments.Standings;

/// <summary>Makes the rows that a <see cref="LeaderboardListView"/> shows.</summary>
sealed class LeaderboardRows(RemoteSpritesStorage spritesStorage, string? playerName, string? playerAvatarImage)
{
    /// <summary>The player has today's name and face, whatever the server remembers.</summary>
    public DetailedLeaderboardWidget.Ctx Player(LeaderboardUserData user, RewardData reward) => new()
    {
        UserData = user.isOwn ? user with { name = playerName, avatarImage = playerAvatarImage } : user,
        HardCurrency = reward.tokens,
        GemsCurrency = reward.tickets,
        SpritesStorage = spritesStorage,
    };

    /// <summary>What each of the places from the first free one on would bring.</summary>
    public static IEnumerable<EmptyLeaderboardWidget.Ctx> FreePlaces(int taken, int size, IEnumerable<PlacementsRewardData> tiers)
    {
        for (var index = taken; index < size; index++)
        {
            var prize = tiers.FirstOrDefault(tier => tier.fromPlaceIndex <= index && index <= tier.toPlaceIndex).reward;
            yield return new() { RankPlace = index + 1, HardCurrency = prize.tokens, GemsCurrency = prize.tickets };
        }
    }
}
