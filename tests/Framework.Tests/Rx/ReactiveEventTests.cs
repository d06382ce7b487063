/*
 * Compares how a trigger and an event behave when a subscriber interferes with a running
 * notification. Run plays the same scenario on either class through three delegates and returns
 * the calls as text, one letter per call, a space between the two rounds and "!" for a caught
 * exception. The trigger finishes a round with the subscribers it began with; the event reacts to
 * changes at once. The expected texts of the two differ for that reason.
 */
using Velkor.Framework.Rx;

namespace Framework.Tests.Rx;

/// <summary>Triggers and events call the subscribers A, B and C in order, even if one of them subscribes, unsubscribes, notifies or throws.</summary>
public class ReactiveEventTests
{
    readonly Dictionary<string, IDisposable> _subscriptions = [];
    string _calls = "";

    // The first call of A performs the given action. Then all subscribers are notified a second time.
    [Theory]
    [InlineData("nothing", "ABC ABC", "ABC ABC")]
    [InlineData("end A", "ABC BC", "ABC BC")]
    [InlineData("end B", "ABC AC", "AC AC")]
    [InlineData("subscribe D", "ABC ABCD", "ABCD ABCD")]
    [InlineData("notify", "AABCBC ABC", "AABCBC ABC")]
    [InlineData("throw", "A! ABC", "A! ABC")]
    [InlineData("dispose", "ABC !", "A ")]
    public void Subscribers_are_called_in_order_even_if_they_interfere(string action, string triggerCalls, string eventCalls)
    {
        var signal = new ReactiveTrigger();
        Assert.Equal(triggerCalls, Run(signal.Subscribe, signal.Notify, signal.Dispose));

        var number = new ReactiveEvent<int>();
        Assert.Equal(eventCalls, Run(call => number.Subscribe(_ => call()), () => number.Notify(1), number.Dispose));

        string Run(Func<Action, IDisposable> subscribe, Action notify, Action dispose)
        {
            var isFirst = true;
            _calls = "";
            foreach (var name in new[] { "A", "B", "C" })
            {
                _subscriptions[name] = subscribe(() =>
                {
                    _calls += name;
                    if (name != "A" || !isFirst) return;
                    // The flag is cleared before the action; otherwise "notify" would call A again
                    // without end.
                    isFirst = false;
                    // The name starts at the fifth character: "end B" gives "B".
                    if (action.StartsWith("end")) _subscriptions[action[4..]].Dispose();
                    if (action == "subscribe D") subscribe(() => _calls += "D");
                    if (action == "notify") notify();
                    if (action == "throw") throw new InvalidOperationException();
                    if (action == "dispose") dispose();
                });
            }

            Try(notify);
            _calls += " ";
            Try(notify);
            return _calls;
        }
    }

    [Fact]
    public void A_disposed_trigger_rejects_subscribers_and_a_disposed_event_ignores_them()
    {
        var trigger = new ReactiveTrigger();
        // Both classes accept a null subscriber, and the notification passes over it.
        var handle = trigger.Subscribe(null);
        trigger.Notify();
        trigger.Dispose();
        trigger.Dispose();
        // A handle may be disposed after its trigger, and the trigger itself twice.
        handle.Dispose();
        Assert.Throws<ObjectDisposedException>(() => trigger.Subscribe(() => { }));

        var number = new ReactiveEvent<int>();
        number.Subscribe(null);
        number.Notify(1);
        number.Dispose();
        // Subscribing to a disposed event still returns a handle that can be disposed, and
        // notifying it does not throw.
        number.Subscribe(_ => _calls += "called").Dispose();
        number.Notify(1);
        Assert.Equal("", _calls);
    }

    void Try(Action notify)
    {
        try
        {
            notify();
        }
        catch (InvalidOperationException)
        {
            _calls += "!";
        }
    }
}
