namespace Velkor.Zentrix.Tournaments;

/// <summary>Tells the player that a game's result couldn't be submitted. The only option is to retry.</summary>
sealed class ScoreNotSentScreen : NoticePopup
{
    public ScoreNotSentScreen(string term) : base("no-internet", term, MainButton("Universal.TryAgain", "restart")) => BackButton = null;
}
