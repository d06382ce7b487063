using Velkor.Engine.Timing;

namespace Velkor.Framework.Async;

/// <summary>Awaits work of the engine, such as the loading of a scene.</summary>
public sealed class EngineOperationAwaiter : AwaiterBase, IAwaiter
{
    readonly EngineOperation _operation;

    public EngineOperationAwaiter(EngineOperation operation)
    {
        ArgumentNullException.ThrowIfNull(operation);
        _operation = operation;
        _operation.Completed += Complete;
    }

    public override bool IsCompleted => _operation.IsDone;
    public void GetResult() => ThrowIfPending();
    public IAwaiter GetAwaiter() => this;
}

/// <summary>Awaits work of the engine that yields something.</summary>
public sealed class EngineOperationAwaiter<T> : AwaiterBase, IAwaiter<T>
{
    readonly EngineOperation _operation;
    readonly Func<EngineOperation, T> _getResult;

    public EngineOperationAwaiter(EngineOperation operation, Func<EngineOperation, T> getResult)
    {
        ArgumentNullException.ThrowIfNull(operation);
        ArgumentNullException.ThrowIfNull(getResult);
        _operation = operation;
        _getResult = getResult;
        _operation.Completed += Complete;
    }

    public override bool IsCompleted => _operation.IsDone;
    public IAwaiter<T> GetAwaiter() => this;

    public T GetResult()
    {
        ThrowIfPending();
        return _getResult(_operation);
    }
}
