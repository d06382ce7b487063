using Velkor.Framework.Localization;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Look.Popups;
using Velkor.Zentrix.Tournaments.PlayAgain;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Leaderboards.Screens;

public sealed class ChallengeLeaderboardScreenView : BaseViewBehaviour
{
    const string END_TIME_TERM = "ChallenegeLeaderboard.EndTime";
    const string ENDED_TIME_TERM = "ChallenegeLeaderboard.EndedTime";

    public required Template<OneButtonPopupView> HardCurrencyHowToPlayScreenView { get; init; }
    public required Template<OneButtonPopupView> GemsCurrencyHowToPlayScreenView { get; init; }
    public required Label TitleText { get; init; }
    public required Label DescriptionText { get; init; }
    public required Label PrizeText { get; init; }
    public required Label TimeText { get; init; }

    /// <summary>By <see cref="ChallengeType"/>.</summary>
    public required StatesSwitcher PrizeBackgroundSwitcher { get; init; }
    public required LeaderboardListView Leaderboard { get; init; }
    public required PlayNewTournamentWidgetView PlayNewTournamentWidgetView { get; init; }
    public required Button HowToPlayButton { get; init; }
    public required Button CloseButton { get; init; }

    public readonly record struct Ctx
    {
        public required LeaderboardParticipationData LeaderboardParticipationData { get; init; }
        public required ObservableCommand CloseScreenCommand { get; init; }
    }

    public void SetCtx(Ctx ctx)
    {
        var participation = ctx.LeaderboardParticipationData;
        var leaderboard = participation.leaderboard;
        CloseButton.Bind(ctx.CloseScreenCommand);
        Node.Own(TitleText.FromLocalizedText(leaderboard.name));
        Node.Own(DescriptionText.FromLocalizedText(leaderboard.description));
        PrizeBackgroundSwitcher.SwitchTo((int)leaderboard.challengeType);
        PrizeText.Text = leaderboard.challengeType == ChallengeType.GemsLeague
            ? Amounts.Gems(leaderboard.totalReward.tickets)
            : Amounts.Tokens(leaderboard.totalReward.tokens);
        Node.Own(App.Clock.Unscaled.Every(1, UpdateTime));
        UpdateTime();

        void UpdateTime()
        {
            var left = participation.finishTime - App.Clock.UtcNow;
            var format = LocalizationTool.GetTranslation(left > TimeSpan.Zero ? END_TIME_TERM : ENDED_TIME_TERM) ?? "{0}";
            TimeText.Text = string.Format(format, Durations.Short(left.Duration()));
        }
    }
}
