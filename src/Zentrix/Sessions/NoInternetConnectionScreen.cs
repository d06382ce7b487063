namespace Velkor.Zentrix.Sessions;

/// <summary>There is no connection; whoever opened it tries again once it is closed.</summary>
sealed class NoInternetConnectionScreen : NoticePopup
{
    public NoInternetConnectionScreen() : base("no-internet", "NoInternet", MainButton("Universal.TryAgain", "restart")) => BackButton = null;
}
