namespace Velkor.Zentrix.Tournaments;

/// <summary>The server couldn't be told how a played game ended: the only way on is to try again.</summary>
sealed class ScoreNotSentScreen : NoticePopup
{
    public ScoreNotSentScreen(string term) : base("no-internet", term, MainButton("Universal.TryAgain", "restart")) => BackButton = null;
}
