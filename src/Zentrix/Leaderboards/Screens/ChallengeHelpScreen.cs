using Velkor.Zentrix.Leaderboards.Data;

namespace Velkor.Zentrix.Leaderboards.Screens;

/// <summary>Tells what counts in a challenge.</summary>
sealed class ChallengeHelpScreen(LeaderboardData leaderboard)
    : MessagePopup(Item("trophy-gold", 280), "Challenge.HowToPlay", TermFor(leaderboard), [MainButton("Universal.Understood")])
{
    static string TermFor(LeaderboardData leaderboard) =>
        leaderboard.challengeType == ChallengeType.GemsLeague ? "Challenge.HowToPlayGems" : "Challenge.HowToPlayCash";
}
