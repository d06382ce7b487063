namespace Velkor.Zentrix.Leaderboards.Screens;

/// <summary>Tells what counts in a challenge.</summary>
sealed class ChallengeHelpScreen(LeaderboardData leaderboard)
    : MessagePopup(Item("trophy-gold", 280), "Challenge.HowToPlay", TermFor(leaderboard), [MainButton("Universal.Understood")])
{
    static string TermFor(LeaderboardData leaderboard) => leaderboard switch
    {
        { challengeType: ChallengeType.HardLeague } => "Challenge.HowToPlayCash",
        { type: LeaderboardType.MEDALS } => "Challenge.HowToPlayMedals",
        { isBestScore: true } => "Challenge.HowToPlayBest",
        _ => "Challenge.HowToPlayGems",
    };
}
