namespace Velkor.Engine.Timing;

/// <summary>Callbacks that are called in the order in which they were added. To remove one, dispose the returned object.</summary>
sealed class CallbackList
{
    readonly List<Call> _calls = [];
    bool _hasDisposedCalls;

    public IDisposable Add(Action action)
    {
        var call = new Call(this, action);
        _calls.Add(call);
        return call;
    }

    public void CallAll()
    {
        var count = _calls.Count;
        for (var i = 0; i < count; i++)
            if (_calls[i].Action is { } action) Guard.Run(action);

        if (_hasDisposedCalls) _calls.RemoveAll(call => call.Action is null);
        _hasDisposedCalls = false;
    }

    sealed class Call(CallbackList list, Action action) : IDisposable
    {
        public Action? Action { get; private set; } = action;

        public void Dispose()
        {
            Action = null;
            list._hasDisposedCalls = true;
        }
    }
}
