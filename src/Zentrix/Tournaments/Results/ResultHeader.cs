using Velkor.Engine.Layout;
using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Tournaments.Results;

/// <summary>The player's place and prize.</summary>
sealed class ResultHeader : Component
{
    const float AvatarSize = 248;

    static readonly string[] Metals = ["gold", "silver", "bronze"];

    /// <param name="isPraised">Whether to congratulate the player even without a trophy.</param>
    public ResultHeader(Session session, uint place, int players, Prize prize, bool isPraised = false)
    {
        var trophy = FindTrophy(place, players);
        var avatar = new AvatarView(AvatarSize);
        avatar.Show(session.Avatars, session.Player.AvatarImage);
        PrizeNode = PrizeViews.BuildBadge(prize);
        Column(
                Row(trophy is null ? null : Trophy(trophy), avatar).Along(Align.Center).Gap(Spacing.Large),
                Row(place > 0 ? Line($"<size=60%>#</size>{place}", Styles.Display) : null, PrizeNode).Along(Align.Center).Gap(Spacing.Large),
                Term(isPraised || trophy is not null ? "TournamentLeaderboard.CongratulationsMessage" : "TournamentLeaderboard.BeBetterMessage", Styles.Heading.Centered()))
            .Gap(Spacing.Small).Pad(new(Spacing.Side, 0, Spacing.Side, Spacing.Medium)).Named("Result").Add(this);
        // A trophy plays its own fanfare.
        if (trophy is null) App.Sounds.PlayOnce(PrizeNode is null ? Clips.SoftLose : Clips.CoinsShower);
    }

    /// <summary>The node that shows the prize, or null if there is none.</summary>
    public Node? PrizeNode { get; }

    /// <summary>Returns the trophy for the first three places, or null. The last place gets none, e.g. the second in a duel.</summary>
    public static string? FindTrophy(uint place, int players) => place is 1 or 2 or 3 && place < players ? $"trophy-{Metals[place - 1]}" : null;

    /// <summary>The large picture above a result: the trophy, or an icon if there is none.</summary>
    public static Image BuildEmblem(string? trophy) => trophy is null ? Icon("leaderboard", 220, Palette.Violet) : Item(trophy, 280);

    /// <summary>The background glow, in the color of the place.</summary>
    public static Node BuildGlow(uint place)
    {
        var color = place switch { 1 => Palette.Gold, 2 => Palette.Soft, 3 => Palette.GoldDark, _ => Palette.Edge };
        return Stack().Size(1400, 900).At(Anchor.Top, y: 100).On(Gradient.Radial(color.WithAlpha(0.35f), color.WithAlpha(0)));
    }

    static Node Trophy(string picture) => Item(picture, AvatarSize).With(new PopIn()).With(new PopupSound { Sound = Clips.Fanfare });
}
