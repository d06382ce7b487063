using Velkor.Framework.Localization;
using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Sounds;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments.Results;

/// <summary>The player's place and prize, in the light that the place deserves.</summary>
public sealed class TournamentResultView : BaseViewBehaviour
{
    const string WIN_MESSAGE_TERM = "TournamentLeaderboard.CongratulationsMessage";
    const string BE_BETTER_MESSAGE_TERM = "TournamentLeaderboard.BeBetterMessage";

    /// <summary>One light for each of the first places, the winner's first, and a last one for all others.</summary>
    public required IReadOnlyList<Node> FirstPlacesBackgrounds { get; init; }
    public required IReadOnlyList<Node> FirstPlaceCrowns { get; init; }
    public required AvatarView AvatarView { get; init; }
    public required Label RankText { get; init; }
    public required Label ResultMessage { get; init; }
    public required Node RewardContainer { get; init; }
    public required Node RewardHardCurrency { get; init; }
    public required Node RewardGemsCurrency { get; init; }
    public required Label RewardAmount { get; init; }

    public readonly record struct Ctx
    {
        /// <summary>From 1; 0 when there is none.</summary>
        public required int Place { get; init; }
        public required RewardData Reward { get; init; }
        public required string? PlayerAvatarImage { get; init; }
        public required RemoteSpritesStorage SpritesStorage { get; init; }
    }

    public void SetCtx(Ctx ctx)
    {
        var (place, reward) = (ctx.Place, ctx.Reward);
        AvatarView.SetCtx(ctx.SpritesStorage, new ObservableValue<string?>(ctx.PlayerAvatarImage));
        var light = place > 0 ? Math.Min(place, FirstPlacesBackgrounds.Count) : FirstPlacesBackgrounds.Count;
        for (var i = 0; i < FirstPlacesBackgrounds.Count; i++) FirstPlacesBackgrounds[i].Active = i == light - 1;
        for (var i = 0; i < FirstPlaceCrowns.Count; i++) FirstPlaceCrowns[i].Active = i == place - 1;
        RankText.Node.Active = place > 0;
        RankText.Text = $"<size=60%>#</size>{place}";
        Node.Own(ResultMessage.FromLocalizedText(place is 1 or 2 or 3 ? WIN_MESSAGE_TERM : BE_BETTER_MESSAGE_TERM));

        RewardHardCurrency.Active = reward.tokens > 0;
        RewardGemsCurrency.Active = reward is { tokens: <= 0, tickets: > 0 };
        RewardContainer.Active = reward is { tokens: > 0 } or { tickets: > 0 };
        // The first places have a fanfare.
        if (place > FirstPlaceCrowns.Count) App.Sounds.PlayOnce(RewardContainer.Active ? Clips.CoinsShower : Clips.SoftLose);
        RewardAmount.Text = reward.tokens > 0 ? Amounts.Tokens(reward.tokens) : $"{reward.tickets:N0}";
    }
}
