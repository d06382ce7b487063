/*
 * Packs both arguments into one tuple and sends it through a single-argument event that holds the
 * subscribers; a null callback still yields a subscription, which does nothing.
 */
using Velkor.Framework.Rx;

namespace Velkor.Extras.Rx;

/// <summary>An event with two arguments.</summary>
public sealed class ReactiveEvent<T1, T2> : IReadOnlyReactiveEvent<T1, T2>, IDisposable
{
    readonly ReactiveEvent<(T1 First, T2 Second)> _pairs = new();

    public void Notify(T1 first, T2 second) => _pairs.Notify((first, second));
    public IDisposable Subscribe(Action<T1, T2>? callback) => _pairs.Subscribe(pair => callback?.Invoke(pair.First, pair.Second));
    public void Dispose() => _pairs.Dispose();
}
