namespace Velkor.Zentrix.Leaderboards.Screens;

/// <summary>Explains what counts for a challenge.</summary>
sealed class ChallengeHelpScreen(Leaderboard leaderboard)
    : MessagePopup(Item("trophy-gold", 280), "Challenge.HowToPlay", TermFor(leaderboard), [MainButton("Universal.Understood")])
{
    static string TermFor(Leaderboard leaderboard) => leaderboard switch
    {
        { PrizeCurrency: PrizeCurrency.Cash } => "Challenge.HowToPlayCash",
        { Type: LeaderboardType.Medals } => "Challenge.HowToPlayMedals",
        { IsBestScore: true } => "Challenge.HowToPlayBest",
        _ => "Challenge.HowToPlayGems",
    };
}
