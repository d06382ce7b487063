/*
 * Builds the no-connection notice; the button labelled as try again is the one the view calls
 * CloseButton.
 */
using static Velkor.Zentrix.Look.Kit;

namespace Velkor.Zentrix.Screens.Notices;

static class NoInternetConnectionScreenTemplate
{
    public static NoInternetConnectionScreenView Build()
    {
        var close = MainButton("Universal.TryAgain", "restart");
        return Notice("no-internet", "NoInternet.Title", Message("NoInternet.Message"), close)
            .Add(new NoInternetConnectionScreenView { CloseButton = close });
    }
}
