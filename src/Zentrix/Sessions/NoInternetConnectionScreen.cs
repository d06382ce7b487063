namespace Velkor.Zentrix.Sessions;

/// <summary>Reports a lost connection. The caller retries when the screen is closed.</summary>
sealed class NoInternetConnectionScreen : NoticePopup
{
    public NoInternetConnectionScreen() : base("no-internet", "NoInternet", MainButton("Universal.TryAgain", "restart")) => BackButton = null;
}
