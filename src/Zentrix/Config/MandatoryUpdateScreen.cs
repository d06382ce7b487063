using Velkor.Engine.Platform;
using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Config;

/// <summary>The version is too old: the only way on leads to the store, and the screen stays.</summary>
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
