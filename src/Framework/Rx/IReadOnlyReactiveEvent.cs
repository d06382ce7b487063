namespace Velkor.Framework.Rx;

/// <summary>An event for those who only listen.</summary>
public interface IReadOnlyReactiveEvent<out T>
{
    IDisposable Subscribe(Action<T>? callback);
}
