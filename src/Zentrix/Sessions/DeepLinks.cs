namespace Velkor.Zentrix.Sessions;

/// <summary>The latest deep link: from the launch, from a return to the program, or from a notification.</summary>
public sealed class DeepLinks : BaseDisposable
{
    readonly ObservableValue<DeepLink> _latest = new(DeepLink.Read(""));

    public DeepLinks() => Own(App.Lifecycle.LaunchLink.Subscribe(address => Open(address ?? "")));

    public IReadOnlyObservableValue<DeepLink> Latest => _latest;

    /// <summary>Clears the link after use, so that it doesn't affect the next player.</summary>
    public void Forget() => Open("");

    /// <summary>Notifies subscribers even if the link is the same as before, because the player wants to go there again.</summary>
    public void Open(string address) => _latest.SetAndNotify(DeepLink.Read(address));
}
