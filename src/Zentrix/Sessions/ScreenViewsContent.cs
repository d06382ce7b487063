using Velkor.Zentrix.Leaderboards.Screens;
using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Menu.AppBar;
using Velkor.Zentrix.Menu.Lobby.Challenges;
using Velkor.Zentrix.RateUs;
using Velkor.Zentrix.Tournaments.NoMoney;
using Velkor.Zentrix.Tournaments.Results;

namespace Velkor.Zentrix.Sessions;

/// <summary>The template of every screen, by the name of its view.</summary>
public sealed class ScreenViewsContent
{
    public Template<AppBarScreenView> AppBarScreenView { get; init; } = AppBarScreenTemplate.Build;
    public Template<ChallengeCompletedView> ChallengeCompletedView { get; init; } = ChallengeCompletedTemplate.Build;
    public Template<ChallengeLeaderboardScreenView> ChallengeLeaderboardScreenView { get; init; } = ChallengeLeaderboardScreenTemplate.Build;
    public Template<FreeModeLockScreenView> FreeModeLockScreenView { get; init; } = NoMoneyTemplates.BuildFreeModeLock;
    public Template<MainMenuScreenView> MainMenuScreenView { get; init; } = MainMenuScreenTemplate.Build;
    public Template<TournamentLeaderboardScreenView> TournamentLeaderboardScreenView { get; init; } = TournamentLeaderboardScreenTemplate.Build;
    public Template<UnlockChallengesView> UnlockChallengesView { get; init; } = ChallengesTemplates.BuildUnlockPopup;
}
