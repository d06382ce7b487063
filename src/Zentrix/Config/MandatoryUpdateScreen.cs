using Velkor.Engine.Platform;
using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Config;

/// <summary>Tells the player to update. The screen can't be closed, and its button opens the app store.</summary>
sealed class MandatoryUpdateScreen : AppScreen
{
    public MandatoryUpdateScreen(NetworkSettings network)
    {
        var update = MainButton("MandatoryUpdate.Update", "update");
        update.Clicked += () =>
        {
            if (App.Device.Kind == DeviceKind.IPhone) App.Device.OpenUrl(network.AppStoreLink);
            else if (App.Device.Kind == DeviceKind.Android) App.Device.OpenUrl(network.GooglePlayLink);
        };
        Notice("update", "MandatoryUpdate.Title", Message("MandatoryUpdate.Message"), update).Add(this);
    }
}
