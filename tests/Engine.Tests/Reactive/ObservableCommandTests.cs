/*
 * Checks that a command calls its handlers in order, even if they change the subscriptions or
 * execute the command again. Subscribe adds a handler that records its name and the number, and on
 * its first call runs an action. Do translates the words of the test table into that action.
 * Further tests cover commands that can't be executed, disposal and memory use.
 */
using Velkor.Engine.Reactive;

namespace Engine.Tests.Reactive;

public class ObservableCommandTests
{
    readonly ObservableCommand<int> _command = new();
    readonly Dictionary<string, IDisposable> _subscriptions = [];
    readonly List<string> _calls = [];

    // A, B and C subscribe; the first call of A (or of C) does what stands in the table; then 1 and 2 are executed.
    [Theory]
    [InlineData("A", "nothing", "A1 B1 C1 A2 B2 C2")]
    [InlineData("A", "end A", "A1 B1 C1 B2 C2")]
    [InlineData("A", "end B", "A1 C1 A2 C2")]
    [InlineData("A", "end everyone", "A1")]
    [InlineData("A", "end everyone and subscribe D", "A1 D2")]
    [InlineData("A", "subscribe D", "A1 B1 C1 A2 B2 C2 D2")]
    [InlineData("C", "end everyone and subscribe D", "A1 B1 C1 D2")]
    [InlineData("A", "execute 9", "A1 A9 B9 C9 B1 C1 A2 B2 C2")]
    [InlineData("A", "dispose", "A1")]
    public void Calls_handlers_in_order_whatever_they_do(string who, string what, string expected)
    {
        // The other handlers get an action too, but it does nothing for them.
        foreach (var name in new[] { "A", "B", "C" }) Subscribe(name, () => { if (name == who) Do(what); });

        _command.Execute(1);
        _command.Execute(2);

        Assert.Equal(expected, string.Join(' ', _calls));
    }

    [Fact]
    public void Does_nothing_while_it_cannot_be_executed_or_once_disposed()
    {
        // Starts as false, so the command can't be executed at first.
        var allowed = new ObservableValue<bool>();
        var command = new ObservableCommand(allowed);
        command.Subscribe(() => _calls.Add("done"));

        command.Execute();
        Assert.Empty(_calls);

        allowed.Value = true;
        command.Execute();
        Assert.Single(_calls);

        command.Dispose();
        command.Dispose();
        // Subscribing to a disposed command still returns something that can be disposed.
        command.Subscribe(() => _calls.Add("late")).Dispose();
        command.Execute();
        Assert.Single(_calls);
    }

    [Fact]
    public void Allocates_nothing_to_notify()
    {
        var sum = 0;
        _command.Subscribe(number => sum += number);
        // A first call outside the measurement keeps one-time costs out of it. It also explains
        // the sum of 101.
        _command.Execute(1);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) _command.Execute(1);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(101, sum);
    }

    void Subscribe(string name, Action? onFirstCall = null) =>
        _subscriptions[name] = _command.Subscribe(number =>
        {
            _calls.Add($"{name}{number}");
            var action = onFirstCall;
            // Cleared before the action runs, because "execute 9" calls this handler again.
            // Otherwise A9 would execute 9 once more, without end.
            onFirstCall = null;
            action?.Invoke();
        });

    void Do(string what)
    {
        // Ending comes before subscribing. So D survives "end everyone and subscribe D", and the
        // dictionary isn't changed while it is enumerated.
        if (what.StartsWith("end everyone")) foreach (var subscription in _subscriptions.Values) subscription.Dispose();
        if (what.EndsWith("subscribe D")) Subscribe("D");
        // Cuts off "end " and leaves the name, such as "B".
        if (what is "end A" or "end B") _subscriptions[what[4..]].Dispose();
        if (what == "execute 9") _command.Execute(9);
        if (what == "dispose") _command.Dispose();
    }
}
