namespace Velkor.Framework.Async;

/// <summary>An awaiter that can be given up: what awaits it then never goes on.</summary>
public interface IDisposableAwaiter : IAwaiter, IDisposable;

/// <inheritdoc cref="IDisposableAwaiter"/>
public interface IDisposableAwaiter<out T> : IAwaiter<T>, IDisposableAwaiter;
