namespace Velkor.Framework.Rx;

public interface IReadOnlyReactiveEvent<out T>
{
    IDisposable Subscribe(Action<T>? callback);
}
