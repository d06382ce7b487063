/*
 * Checks which events a list raises for a change, and in what order. The table Changes pairs an
 * operation with the expected items and events. The test subscribes to the list's events, writes
 * them into _events as text, runs the operation on "a", "b", "c" and compares both results.
 */
using Velkor.Engine.Reactive;

namespace Engine.Tests.Reactive;

public class ObservableListTests
{
    readonly ObservableList<string> _list = ["a", "b", "c"];
    readonly List<string> _events = [];

    /// <summary>
    /// Replacing an item with an equal one still raises an event, while removing a missing one
    /// raises none. After Dispose the list can still be changed but stays silent. The new index of
    /// a move counts in the finished list: moving "a" from 0 to 2 gives "bca".
    /// </summary>
    public static TheoryData<Action<ObservableList<string>>, string, string> Changes => new()
    {
        { list => list.Add("d"), "abcd", "add 3 d, count 4" },
        { list => list.Insert(0, "d"), "dabc", "add 0 d, count 4" },
        { list => list.Remove("b"), "ac", "remove 1 b, count 2" },
        { list => list.Remove("x"), "abc", "" },
        { list => list[1] = "b", "abc", "replace 1 b b" },
        { list => list.Move(0, 2), "bca", "move 0 2 a" },
        { list => list.Clear(), "", "reset, count 0" },
        { list => ((System.Collections.IList)list).Clear(), "", "reset, count 0" },
        { list => { list.Dispose(); list.Add("d"); }, "abcd", "" },
    };

    [Theory]
    [MemberData(nameof(Changes))]
    public void Each_operation_raises_the_matching_events(Action<ObservableList<string>> change, string items, string events)
    {
        _list.ObserveAdd().Subscribe(add => _events.Add($"add {add.Index} {add.Item}"));
        _list.ObserveRemove().Subscribe(remove => _events.Add($"remove {remove.Index} {remove.Item}"));
        _list.ObserveReplace().Subscribe(replace => _events.Add($"replace {replace.Index} {replace.OldItem} {replace.NewItem}"));
        _list.ObserveMove().Subscribe(move => _events.Add($"move {move.OldIndex} {move.NewIndex} {move.Item}"));
        _list.ObserveReset().Subscribe(() => _events.Add("reset"));
        // Comes after the event for the change itself, and not at all for a replacement or a move,
        // which leave the count as it is.
        _list.ObserveCountChanged().Subscribe(count => _events.Add($"count {count}"));

        change(_list);

        Assert.Equal(items, string.Concat(_list));
        Assert.Equal(events, string.Join(", ", _events));
    }

    [Fact]
    public void ObserveCountChanged_can_start_with_the_current_count()
    {
        _list.ObserveCountChanged(notifyCurrentCount: true).Subscribe(count => _events.Add($"{count}"));
        _list.RemoveAt(0);

        // The 3 comes from subscribing, before anything has changed.
        Assert.Equal(["3", "2"], _events);
    }
}
