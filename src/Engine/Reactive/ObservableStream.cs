namespace Velkor.Engine.Reactive;

/// <summary>Notifications with a value, such as the items added to a list.</summary>
public sealed class ObservableStream<T>(Func<Action<T>, IDisposable> subscribe)
{
    public IDisposable Subscribe(Action<T> handler) => subscribe(handler);
}

/// <summary>Notifications without a value.</summary>
public sealed class ObservableStream(Func<Action, IDisposable> subscribe)
{
    public IDisposable Subscribe(Action handler) => subscribe(handler);
}
