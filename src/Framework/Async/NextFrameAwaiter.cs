using Velkor.Engine.Timing;

namespace Velkor.Framework.Async;

/// <summary>What awaits this goes on in a later turn of the main thread.</summary>
public struct NextFrameAwaiter : IAwaiter
{
    public bool IsCompleted { get; private set; }

    public readonly void GetResult() { }

    public readonly IAwaiter GetAwaiter() => this;

    public void OnCompleted(Action? continuation)
    {
        if (continuation is null) return;
        IsCompleted = true;
        MainThread.Post(continuation);
    }
}
