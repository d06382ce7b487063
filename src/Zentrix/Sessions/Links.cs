namespace Velkor.Zentrix.Sessions;

/// <summary>The link that the program last followed: it started the program, brought it back, or stood on a notification.</summary>
public sealed class Links : BaseDisposable
{
    readonly ObservableValue<Link> _latest = new(Link.Read(""));

    public Links() => Own(App.Lifecycle.LaunchLink.Subscribe(address => Open(address ?? "")));

    public ReadOnlyObservableValue<Link> Latest => _latest;

    /// <summary>It has led the player where it should, and isn't meant for the next one.</summary>
    public void Forget() => Open("");

    /// <summary>Told even if it is the last one again: the player wants to go there once more.</summary>
    public void Open(string address) => _latest.SetAndNotify(Link.Read(address));
}
