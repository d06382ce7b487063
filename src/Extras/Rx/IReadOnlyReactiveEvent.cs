namespace Velkor.Extras.Rx;

/// <summary>An event with two arguments, for subscribers only.</summary>
public interface IReadOnlyReactiveEvent<out T1, out T2>
{
    IDisposable Subscribe(Action<T1, T2>? callback);
}
