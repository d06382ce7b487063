/*
 * Runs the same scenarios on ReactiveTrigger and ReactiveEvent to check that one-shot subscribers
 * are called only once, even if a callback notifies again, throws or unsubscribes another. The
 * local function Run takes the subscribe and notify operations as delegates and returns the calls
 * as a string, with a space between the two rounds.
 */
using Velkor.Extras.Rx;
using Velkor.Framework.Rx;

namespace Extras.Tests.Rx;

public class OneShotExtensionsTests
{
    // One of the subscribers A and B is a one-shot. The first call of A performs the given action. Then both are notified a second time.
    [Theory]
    [InlineData("A", "nothing", "AB B")]
    [InlineData("A", "notify", "ABB B")]
    [InlineData("A", "throw", "A B")]
    [InlineData("B", "notify", "AAB A")]
    [InlineData("B", "end B", "AB A", "A A")]
    public void A_one_shot_subscriber_is_called_only_once(string oneShot, string action, string triggerCalls, string? eventCalls = null)
    {
        var signal = new ReactiveTrigger();
        Assert.Equal(triggerCalls, Run(signal.Subscribe, signal.SubscribeOneShot, signal.Notify));

        var number = new ReactiveEvent<int>();
        Assert.Equal(
            eventCalls ?? triggerCalls,
            Run(call => number.Subscribe(_ => call()), call => number.SubscribeOneShot(_ => call()), () => number.Notify(1)));

        string Run(Func<Action, IDisposable> subscribe, Func<Action, IDisposable> subscribeOneShot, Action notify)
        {
            var calls = "";
            IDisposable? second = null;
            (oneShot == "A" ? subscribeOneShot : subscribe)(() =>
            {
                calls += "A";
                // Only the very first call acts; otherwise a nested notification would recurse
                // without end.
                if (calls != "A") return;
                if (action == "notify") notify();
                if (action == "end B") second!.Dispose();
                if (action == "throw") throw new InvalidOperationException();
            });
            // A's callback refers to this variable before it is set, which works because it runs
            // only on notification. A is subscribed first and so is called first.
            second = (oneShot == "B" ? subscribeOneShot : subscribe)(() => calls += "B");

            if (action == "throw") Assert.Throws<InvalidOperationException>(notify);
            else notify();
            calls += " ";
            notify();
            return calls;
        }
    }
}
