namespace Velkor.Zentrix.Sessions.Analytics.Facebook;

/// <summary>Starts the service and tells it that the player is here.</summary>
public sealed class FacebookEntity : BaseDisposable
{
    readonly IFacebook _facebook;

    public FacebookEntity(IFacebook facebook)
    {
        _facebook = facebook;
        Sending.Run(Start);
    }

    void Start()
    {
        if (_facebook.IsInitialized) _facebook.ActivateApp();
        else _facebook.Initialize(TryActivateApp);
    }

    void TryActivateApp()
    {
        if (_facebook.IsInitialized) _facebook.ActivateApp();
    }
}
