using System.Runtime.CompilerServices;

namespace Velkor.Framework.Async;

/// <summary>Something that can be awaited; what awaits it goes on on the main thread.</summary>
public interface IAwaiter : INotifyCompletion
{
    bool IsCompleted { get; }
    void GetResult();
    IAwaiter GetAwaiter();
}

/// <inheritdoc cref="IAwaiter"/>
public interface IAwaiter<out T> : IAwaiter
{
    new T GetResult();
    new IAwaiter<T> GetAwaiter();

    void IAwaiter.GetResult() => GetResult();
    IAwaiter IAwaiter.GetAwaiter() => GetAwaiter();
}
