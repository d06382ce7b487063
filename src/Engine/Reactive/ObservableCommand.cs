namespace Velkor.Engine.Reactive;

/// <summary>Something that can be asked for; whoever subscribed does it. Nothing happens while it can't be executed.</summary>
public sealed class ObservableCommand(ReadOnlyObservableValue<bool>? canExecute = null) : ReadOnlyObservableCommand, IDisposable
{
    SubscriptionList<Action> _subscribers;

    public ReadOnlyObservableValue<bool> CanExecute => canExecute ??= new ObservableValue<bool>(true);

    public void Execute()
    {
        if (canExecute is { Value: false }) return;
        foreach (var handler in _subscribers) handler();
    }

    public IDisposable Subscribe(Action handler) => _subscribers.Add(handler);

    public void Dispose() => _subscribers.Dispose();
}

/// <summary>A command that says what to do it with.</summary>
public sealed class ObservableCommand<T>(ReadOnlyObservableValue<bool>? canExecute = null) : ReadOnlyObservableCommand<T>, IDisposable
{
    SubscriptionList<Action<T>> _subscribers;

    public ReadOnlyObservableValue<bool> CanExecute => canExecute ??= new ObservableValue<bool>(true);

    public void Execute(T argument)
    {
        if (canExecute is not { Value: false }) _subscribers.Notify(argument);
    }

    public IDisposable Subscribe(Action<T> handler) => _subscribers.Add(handler);

    public void Dispose() => _subscribers.Dispose();
}
