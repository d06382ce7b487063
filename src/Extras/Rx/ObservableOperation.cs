/*
 * Stores the outcome of an operation as a delegate that replays it to an observer, so success and
 * failure take the same path. SetResult and SetError both go through Finish, which keeps the first
 * outcome and passes it to the waiting subscriptions. Subscribe queues an observer while there is
 * no outcome and replays the outcome at once afterwards. The lock guards the fields, but observers
 * are called outside it.
 */
namespace Velkor.Extras.Rx;

/// <summary>An operation with an input and one result, which all subscribers receive.</summary>
public class ObservableOperation<TOperationContext, TResult>(TOperationContext context) : IObservable<TResult>, IDisposable
{
    readonly Lock _lock = new();
    Action<Outcome>? _observers;
    Outcome? _outcome;
    bool _isDisposed;

    /// <summary>Reports the result or the error to an observer.</summary>
    delegate void Outcome(IObserver<TResult> observer);

    public TOperationContext Context { get; } = context;

    public void SetResult(TResult result) => Finish(observer =>
    {
        observer.OnNext(result);
        observer.OnCompleted();
    });

    public void SetError(Exception ex)
    {
        ArgumentNullException.ThrowIfNull(ex);
        Finish(observer => observer.OnError(ex));
    }

    /// <summary>Delivers the result as soon as it is available.</summary>
    public IDisposable Subscribe(IObserver<TResult> observer)
    {
        ArgumentNullException.ThrowIfNull(observer);
        var subscription = new Subscription(this, observer);
        lock (_lock)
        {
            ObjectDisposedException.ThrowIf(_isDisposed, this);
            if (_outcome is null)
            {
                _observers += subscription.Take;
                return subscription;
            }
        }
        _outcome(observer);
        return subscription;
    }

    /// <summary>Returns a task for the result.</summary>
    public Task<TResult> ToTask()
    {
        var observer = new TaskObserver();
        Subscribe(observer);
        return observer.Task;
    }

    public void Dispose()
    {
        lock (_lock)
        {
            _isDisposed = true;
            // Observers that are still waiting get no notification, so a task from ToTask that is
            // pending at this point stays pending.
            _observers = null;
            _outcome = null;
        }
    }

    void Finish(Outcome outcome)
    {
        Action<Outcome>? observers;
        lock (_lock)
        {
            ObjectDisposedException.ThrowIf(_isDisposed, this);
            // The first outcome wins: after SetResult(1), a SetError returns here without an
            // exception and observers keep seeing 1.
            if (_outcome is not null) return;
            _outcome = outcome;
            observers = _observers;
            _observers = null;
        }
        // Called after the lock is released, so a slow observer doesn't block other threads that
        // subscribe or unsubscribe.
        observers?.Invoke(outcome);
    }

    sealed class Subscription(ObservableOperation<TOperationContext, TResult> operation, IObserver<TResult> observer) : IDisposable
    {
        public void Take(Outcome outcome) => outcome(observer);

        public void Dispose()
        {
            // Matches by this subscription object, so an observer that subscribed twice loses one
            // registration only. Once the operation has finished, the list is null and this does
            // nothing.
            lock (operation._lock) operation._observers -= Take;
        }
    }

    sealed class TaskObserver : TaskCompletionSource<TResult>, IObserver<TResult>
    {
        public void OnNext(TResult value) => SetResult(value);
        public void OnError(Exception error) => SetException(error);
        /// <summary>
        /// Nothing is left to do, because OnNext has already completed the task.
        /// </summary>
        public void OnCompleted() { }
    }
}
