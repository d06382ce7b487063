namespace Velkor.Engine.Reactive;

/// <summary>The handlers subscribed to one observable. To notify them, enumerate the list and call each one.</summary>
/// <remarks>
/// During the enumeration, handlers may subscribe, unsubscribe, enumerate the list again or dispose it.
/// Nothing is allocated before the first subscription.
/// </remarks>
public struct SubscriptionList<THandler> : IDisposable where THandler : Delegate
{
    Subscription? _ring;
    bool _isDisposed;

    /// <summary>Adds a handler at the end.</summary>
    public IDisposable Add(THandler? handler)
    {
        var subscription = new Subscription(handler);
        if (handler is not null && !_isDisposed) subscription.Join(_ring ??= Subscription.CreateRing());
        return subscription;
    }

    /// <summary>Enumerates only the handlers that are subscribed when it starts.</summary>
    public readonly Enumerator GetEnumerator() => new(_ring, _ring?.Number ?? 0);

    /// <summary>Also enumerates handlers that subscribe during the enumeration.</summary>
    public readonly Enumerator IncludingNew() => new(_ring, long.MaxValue);

    public void Dispose()
    {
        _isDisposed = true;
        while (_ring is not null && _ring.Next != _ring) _ring.Next!.Dispose();
    }

    public struct Enumerator
    {
        readonly Subscription? _ring;
        readonly long _last;
        Subscription? _position;

        internal Enumerator(Subscription? ring, long last)
        {
            _ring = _position = ring;
            _last = last;
            Current = null!;
        }

        public THandler Current { get; private set; }

        public readonly Enumerator GetEnumerator() => this;

        public bool MoveNext()
        {
            if (_position is null) return false;
            // If this subscription ended during the enumeration, goes back to the nearest previous one that is still active.
            while (_position.Next is null) _position = _position.Previous!;
            _position = _position.Next;
            if (_position == _ring || _position.Number > _last) return false;
            Current = _position.Handler!;
            return true;
        }
    }

    /// <summary>A node of a circular linked list, whose head has no handler.</summary>
    internal sealed class Subscription(THandler? handler) : IDisposable
    {
        public THandler? Handler { get; private set; } = handler;

        public Subscription? Previous { get; private set; }

        /// <summary>Null unless subscribed.</summary>
        public Subscription? Next { get; private set; }

        /// <summary>Increases with each subscription; the head of the ring has the highest number so far.</summary>
        public long Number { get; private set; }

        public static Subscription CreateRing()
        {
            var ring = new Subscription(null);
            return ring.Previous = ring.Next = ring;
        }

        public void Join(Subscription ring)
        {
            Number = ++ring.Number;
            Previous = ring.Previous;
            Next = ring;
            Previous!.Next = ring.Previous = this;
        }

        public void Dispose()
        {
            if (Next is null) return;
            Previous!.Next = Next;
            Next.Previous = Previous;
            Next = null;
            Handler = null;
        }
    }
}
