namespace Velkor.Engine.Reactive;

/// <summary>An observable command for those who only follow it.</summary>
public interface ReadOnlyObservableCommand
{
    ReadOnlyObservableValue<bool> CanExecute { get; }

    IDisposable Subscribe(Action handler);
}

/// <inheritdoc cref="ReadOnlyObservableCommand"/>
public interface ReadOnlyObservableCommand<out T>
{
    ReadOnlyObservableValue<bool> CanExecute { get; }

    IDisposable Subscribe(Action<T> handler);
}
