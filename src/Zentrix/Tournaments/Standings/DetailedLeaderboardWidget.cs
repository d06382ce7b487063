using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments.Standings;

/// <summary>A player's row in a ranking.</summary>
public sealed class DetailedLeaderboardWidget : BaseViewBehaviour
{
    /// <summary>What the first places have in place of their number, the winner's first.</summary>
    public required IReadOnlyList<Node> FirstPlacesBackgrounds { get; init; }
    public required AvatarView AvatarView { get; init; }
    public required Label RankText { get; init; }
    public required Label NameText { get; init; }
    public required Label ScoreText { get; init; }
    public required Label RewardText { get; init; }

    public readonly record struct Ctx
    {
        public required LeaderboardUserData UserData { get; init; }
        public required double HardCurrency { get; init; }
        public required uint GemsCurrency { get; init; }
        public required RemoteSpritesStorage SpritesStorage { get; init; }
    }

    /// <summary>May be called again for another player.</summary>
    public void SetCtx(Ctx ctx)
    {
        var user = ctx.UserData;
        for (var i = 0; i < FirstPlacesBackgrounds.Count; i++) FirstPlacesBackgrounds[i].Active = user.place == i + 1;
        RankText.Node.Active = user.place > FirstPlacesBackgrounds.Count;
        RankText.Text = $"{user.place}";
        AvatarView.SetCtx(ctx.SpritesStorage, new ObservableValue<string?>(user.avatarImage));
        NameText.SetPlain(user.name ?? "");
        ScoreText.Text = $"{user.score:N0}";
        RewardText.Text = ctx.GemsCurrency > 0 ? Amounts.Gems(ctx.GemsCurrency) : ctx.HardCurrency > 0 ? Amounts.Tokens(ctx.HardCurrency) : "0";
    }
}
