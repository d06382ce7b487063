/*
 * Checks that a SubscriptionList can be enumerated while its handlers change it. Subscribe adds a
 * handler that records its name and the number and runs an action on its first call. Do carries
 * out the action named in the test table, and Notify delivers a number by enumerating the list.
 * Nested calls of Notify are part of the table.
 */
using Velkor.Engine.Reactive;

namespace Engine.Tests.Reactive;

public class SubscriptionListTests
{
    readonly Dictionary<string, IDisposable> _subscriptions = [];
    readonly List<string> _calls = [];
    /// <summary>
    /// Used without being initialized, so the default value must work as an empty list. The field
    /// isn't readonly, as calls on it would then change a copy.
    /// </summary>
    SubscriptionList<Action<int>> _handlers;

    // A, B and C subscribe. The first call of A (or of C) performs the given action. Then 1 and 2 are delivered.
    [Theory]
    [InlineData("A", "nothing", "A1 B1 C1 A2 B2 C2")]
    [InlineData("A", "unsubscribe A", "A1 B1 C1 B2 C2")]
    [InlineData("A", "unsubscribe B", "A1 C1 A2 C2")]
    [InlineData("A", "unsubscribe all", "A1")]
    [InlineData("A", "unsubscribe all and subscribe D", "A1 D2")]
    [InlineData("A", "subscribe D", "A1 B1 C1 A2 B2 C2 D2")]
    [InlineData("C", "unsubscribe all and subscribe D", "A1 B1 C1 D2")]
    [InlineData("A", "notify 9", "A1 A9 B9 C9 B1 C1 A2 B2 C2")]
    [InlineData("A", "dispose", "A1")]
    public void Handlers_run_in_order_even_if_they_subscribe_unsubscribe_or_notify(string caller, string action, string expected)
    {
        // Just the handler named by caller acts; the others find that the names differ.
        foreach (var name in new[] { "A", "B", "C" }) Subscribe(name, () => { if (name == caller) Do(action); });

        Notify(1);
        Notify(2);

        Assert.Equal(expected, string.Join(' ', _calls));
    }

    [Fact]
    public void Notifying_allocates_nothing()
    {
        var sum = 0;
        _handlers.Add(number => sum += number);
        // The first delivery happens before measuring, so that one-time allocations don't count.
        // With the 100 that follow, the sum is 101.
        Notify(1);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Notify(1);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(101, sum);
    }

    void Notify(int number)
    {
        // A handler removed during the loop is skipped, and one added during it waits for the next
        // round. With "subscribe D", D therefore misses 1 and receives 2.
        foreach (var handler in _handlers) handler(number);
    }

    void Subscribe(string name, Action? onFirstCall = null) =>
        _subscriptions[name] = _handlers.Add(number =>
        {
            _calls.Add($"{name}{number}");
            var action = onFirstCall;
            // Must happen before the call: "notify 9" reaches this handler again, and A9 would
            // otherwise start another round.
            onFirstCall = null;
            action?.Invoke();
        });

    void Do(string action)
    {
        // Removes the old handlers first, so that a D subscribed by the same action stays.
        if (action.StartsWith("unsubscribe all")) foreach (var subscription in _subscriptions.Values) subscription.Dispose();
        if (action.EndsWith("subscribe D")) Subscribe("D");
        // The last letter of the action is the handler's name.
        if (action is "unsubscribe A" or "unsubscribe B") _subscriptions[action[^1..]].Dispose();
        if (action == "notify 9") Notify(9);
        if (action == "dispose") _handlers.Dispose();
    }
}
