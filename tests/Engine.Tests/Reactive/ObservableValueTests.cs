/*
 * Checks when subscribers of a value are called, in particular if they set the value or subscribe
 * during a notification.
 */
using Velkor.Engine.Reactive;

namespace Engine.Tests.Reactive;

public class ObservableValueTests
{
    readonly ObservableValue<int> _value = new(1);
    readonly List<string> _calls = [];

    [Fact]
    public void Subscribe_starts_with_the_current_value_and_SubscribeToChanges_does_not()
    {
        _value.Subscribe(number => _calls.Add($"A{number}"));
        _value.SubscribeToChanges(number => _calls.Add($"B{number}"));

        // An equal value notifies nobody, whereas SetAndNotify below does so regardless.
        _value.Value = 1;
        _value.Value = 2;
        _value.SetAndNotify(2);

        Assert.Equal(["A1", "A2", "B2", "A2", "B2"], _calls);
    }

    [Fact]
    public void Subscribers_never_receive_an_outdated_value()
    {
        _value.SubscribeToChanges(number =>
        {
            _calls.Add($"A{number}");
            // Setting 3 notifies A and B at once. When the interrupted round for 2 goes on, B is
            // skipped, so it never sees 2 after 3.
            if (number == 2) _value.Value = 3;
        });
        _value.SubscribeToChanges(number => _calls.Add($"B{number}"));

        _value.Value = 2;

        Assert.Equal(["A2", "A3", "B3"], _calls);
    }

    [Fact]
    public void Subscribing_during_a_notification_delivers_the_value_once()
    {
        // The new subscriber gets 2 on subscribing and must not get it again from the round in
        // progress.
        _value.SubscribeToChanges(_ => _value.Subscribe(number => _calls.Add($"new {number}")));

        _value.Value = 2;

        Assert.Equal(["new 2"], _calls);
    }
}
