/*
 * Checks that an event with two arguments passes both on and that a notification without
 * subscribers is lost, not replayed. The second argument is a callback, through which a subscriber
 * can answer the sender while Notify is still running.
 */
using Velkor.Extras.Rx;

namespace Extras.Tests.Rx;

public class ReactiveEventTests
{
    [Fact]
    public void An_event_hands_over_all_its_arguments_and_replays_nothing()
    {
        var calls = "";
        var changed = new ReactiveEvent<int, Action>();
        changed.Notify(1, () => { });
        changed.Subscribe((number, answer) => { calls += number; answer(); });

        changed.Notify(2, () => calls += " answered");

        Assert.Equal("2 answered", calls);
    }
}
