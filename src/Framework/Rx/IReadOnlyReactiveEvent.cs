namespace Velkor.Framework.Rx;

/// <summary>An event for those who only listen.</summary>
public interface IReadOnlyReactiveEvent<out T>
{
    IDisposable Subscribe(Action<T>? callback);

    /// <summary>Calls back for the next notification only.</summary>
    IDisposable SubscribeOneShot(Action<T>? callback);
}

/// <inheritdoc cref="IReadOnlyReactiveEvent{T}"/>
public interface IReadOnlyReactiveEvent<out T1, out T2>
{
    IDisposable Subscribe(Action<T1, T2>? callback);
    IDisposable SubscribeOneShot(Action<T1, T2>? callback);
}
