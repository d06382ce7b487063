using Velkor.Framework.Localization;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Look.Popups;
using BasePopupView = Velkor.Zentrix.Look.Popups.BasePopupView;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Leaderboards.Screens;

/// <summary>A challenge that the player took part in is over.</summary>
public sealed class ChallengeCompletedView : BasePopupView
{
    Ctx _ctx = null!;

    public required Label ChallengeTitleLabel { get; init; }
    public required Label PlaceLabel { get; init; }

    /// <summary>By <see cref="ChallengeType"/>.</summary>
    public required StatesSwitcher PrizeSwitcher { get; init; }
    public required Node PrizeContainer { get; init; }
    public required Label PrizeLabel { get; init; }
    public required Button ShowResultsButton { get; init; }

    public sealed class Ctx : PopupViewCtx
    {
        public required LeaderboardParticipationData LeaderboardParticipation { get; init; }
        public required LeaderboardsCtx LeaderboardsCtx { get; init; }

        /// <summary>Executed when the player is done with it, but not when the player goes on to the results.</summary>
        public required ObservableCommand CloseView { get; init; }
    }

    protected override void SetCtx(PopupViewCtx ctx)
    {
        base.SetCtx(ctx);
        _ctx = (Ctx)ctx;
        var challenge = _ctx.LeaderboardParticipation;
        var prize = challenge.ownReward.Value;
        Node.Own(ChallengeTitleLabel.FromLocalizedText(challenge.leaderboard.name));
        PlaceLabel.Text = $"<size=60%>#</size>{challenge.ownPlace.Value}";
        PrizeSwitcher.SwitchTo((int)challenge.leaderboard.challengeType);
        PrizeContainer.Active = prize is { tokens: > 0 } or { tickets: > 0 };
        if (PrizeContainer.Active) App.Sounds.PlayOnce(Clips.PrizeReveal);
        PrizeLabel.Text = prize.tokens > 0 ? Amounts.Tokens(prize.tokens) : $"{prize.tickets:N0}";
        ShowResultsButton.Clicked += () =>
        {
            _ctx.LeaderboardsCtx.ShowLeaderboardViewCommand.Execute(challenge);
            HideView();
        };
    }

    protected override void Close()
    {
        _ctx.CloseView.Execute();
        base.Close();
    }
}
