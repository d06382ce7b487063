using Velkor.Engine.Layout;
using Velkor.Zentrix.Look.Avatars;

namespace Velkor.Zentrix.Tournaments.Standings;

static class LeaderboardRowTemplates
{
    /// <summary>Of all rows of a ranking.</summary>
    public const float Height = 148;

    const float RankWidth = 96;

    public static DetailedLeaderboardWidget Build() => Build(Surfaces.Row);

    /// <summary>The player's own row stands out from all others.</summary>
    public static DetailedLeaderboardWidget BuildOwn() => Build(Surfaces.OwnRow);

    /// <summary>A row that nobody has taken yet.</summary>
    public static EmptyLeaderboardWidget BuildEmpty()
    {
        var rank = Rank();
        var reward = Line("", Styles.Number);
        var face = Stack(Icon("user", 56, Palette.Violet)).Size(108, 108).On(Surfaces.Well with { Radius = Corners.Full });
        var free = Term("Leaderboard.FreePlace", Styles.Small.In(Palette.Violet)).Grow();
        return Row(rank, face, free, reward).Gap(Room.Medium).Pad((Room.Medium, 0)).Height(Height).On(Surfaces.FreeRow).Named("FreeRow")
            .Add(new EmptyLeaderboardWidget { RankText = rank, RewardText = reward });
    }

    /// <summary>Keeps the place of a row that lies elsewhere.</summary>
    public static Node BuildGap() => new("Gap");

    static DetailedLeaderboardWidget Build(PanelStyle surface)
    {
        Node[] medals = [.. Enumerable.Range(1, 3).Select(place => Item($"place-{place}", RankWidth).Node)];
        var rank = Rank();
        var avatar = AvatarTemplate.Build(108);
        var name = Line("", Styles.Strong);
        var score = Line("", Styles.Small with { TabularDigits = true });
        var reward = Line("", Styles.Number);
        return Row([.. medals, rank, avatar, Column(name, score).Grow(), reward])
            .Gap(Room.Medium).Pad((Room.Medium, 0)).Height(Height).On(surface).Named("Row")
            .Add(new DetailedLeaderboardWidget
            {
                FirstPlacesBackgrounds = medals,
                AvatarView = avatar,
                RankText = rank,
                NameText = name,
                ScoreText = score,
                RewardText = reward,
            });
    }

    static Label Rank() => Line("", Styles.Number.In(Palette.Soft).Centered()).Width(RankWidth);
}
