namespace Velkor.Zentrix.Sessions;

/// <summary>Tells the player that the connection is lost. The caller retries when the screen closes.</summary>
sealed class NoInternetConnectionScreen : NoticePopup
{
    public NoInternetConnectionScreen() : base("no-internet", "NoInternet", MainButton("Universal.TryAgain", "restart")) => BackButton = null;
}
