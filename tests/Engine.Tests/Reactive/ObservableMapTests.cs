/*
 * Checks the order of a map's entries and the events that its operations raise. The table Changes
 * pairs an operation with the expected entries and events. The test records the events as text
 * while the operation runs on b1, a2, c3, which are deliberately not in alphabetical order.
 */
using Velkor.Engine.Reactive;

namespace Engine.Tests.Reactive;

public class ObservableMapTests
{
    readonly ObservableMap<string, int> _map = new() { { "b", 1 }, { "a", 2 }, { "c", 3 } };
    readonly List<string> _events = [];

    /// <summary>
    /// A replaced value keeps its place, but a key that was removed and set again goes to the end:
    /// b1 a2 c3 becomes a2 c3 b6.
    /// </summary>
    public static TheoryData<Action<ObservableMap<string, int>>, string, string> Changes => new()
    {
        { map => map["d"] = 4, "b1 a2 c3 d4", "add d 4, set 4, count 4" },
        { map => map["b"] = 1, "b1 a2 c3", "replace b 1 1, set 1" },
        { map => map["a"] = 5, "b1 a5 c3", "replace a 2 5, set 5" },
        { map => { map.Remove("b"); map["b"] = 6; }, "a2 c3 b6", "remove b 1, count 2, add b 6, set 6, count 3" },
        { map => map.Remove("x"), "b1 a2 c3", "" },
        { map => map.Clear(), "", "reset, count 0" },
    };

    [Theory]
    [MemberData(nameof(Changes))]
    public void Entries_keep_their_insertion_order_and_operations_raise_the_matching_events(Action<ObservableMap<string, int>> change, string entries, string events)
    {
        _map.ObserveAdd().Subscribe(add => _events.Add($"add {add.Key} {add.Value}"));
        _map.ObserveRemove().Subscribe(remove => _events.Add($"remove {remove.Key} {remove.Value}"));
        _map.ObserveReplace().Subscribe(replace => _events.Add($"replace {replace.Key} {replace.OldValue} {replace.NewValue}"));
        // Follows both an addition and a replacement, even if the new value equals the old one.
        _map.ObserveSet().Subscribe(value => _events.Add($"set {value}"));
        _map.ObserveReset().Subscribe(() => _events.Add("reset"));
        _map.ObserveCountChanged().Subscribe(count => _events.Add($"count {count}"));

        change(_map);

        Assert.Equal(entries, string.Join(' ', _map.Select(entry => entry.Key + entry.Value)));
        Assert.Equal(events, string.Join(", ", _events));
    }
}
