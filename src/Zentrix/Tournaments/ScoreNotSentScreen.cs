namespace Velkor.Zentrix.Tournaments;

/// <summary>The server couldn't be told how a played game ended: the only way on is to try again.</summary>
sealed class ScoreNotSentScreen : NoticePopup
{
    public ScoreNotSentScreen(bool isScoreKept)
        : base("no-internet", isScoreKept ? "GameNotConnection" : "NoInternet", MainButton("Universal.TryAgain", "restart")) => BackButton = null;
}
