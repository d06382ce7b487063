namespace Velkor.Zentrix.Tournaments;

/// <summary>A played game's score couldn't be handed in: the only way on is to try again.</summary>
sealed class GameNotConnectionScreen : NoticePopup
{
    public GameNotConnectionScreen() : base("no-internet", "GameNotConnection", MainButton("Universal.TryAgain", "restart")) => BackButton = null;
}
