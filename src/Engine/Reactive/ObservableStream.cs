namespace Velkor.Engine.Reactive;

/// <summary>Things that happen one after another, such as the additions to a list.</summary>
public sealed class ObservableStream<T>(Func<Action<T>, IDisposable> subscribe)
{
    public IDisposable Subscribe(Action<T> handler) => subscribe(handler);
}

/// <summary>Things that happen one after another and carry nothing.</summary>
public sealed class ObservableStream(Func<Action, IDisposable> subscribe)
{
    public IDisposable Subscribe(Action handler) => subscribe(handler);
}
