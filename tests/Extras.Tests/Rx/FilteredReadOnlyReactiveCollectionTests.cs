/*
 * Checks that a filtered view of an observable list reads through to its source without keeping a
 * copy.
 */
using Velkor.Engine.Reactive;
using Velkor.Extras.Rx;

namespace Extras.Tests.Rx;

public class FilteredReadOnlyReactiveCollectionTests
{
    [Fact]
    public void The_filtered_collection_reflects_its_source_and_reports_additions()
    {
        var list = new ObservableList<int[]> { new[] { 1 }, new[] { 2 } };
        var even = list.Where(item => item[0] % 2 == 0);
        var added = new List<int>();
        even.ObserveAdd().Subscribe(add => added.Add(add.Index));

        list.Add([3]);
        list.Add([4]);
        // Changes an item in place, which the list can't notice, yet the view includes it because
        // the filter is evaluated on reading.
        list[0][0] = 6;

        // The index is the position in the source, not the one among the filtered items, which
        // would be 1. Items present before subscribing are not reported.
        Assert.Equal([3], added);
        Assert.Equal(3, even.Count);
        Assert.Equal([6, 2, 4], even.Select(item => item[0]));
        Assert.Throws<InvalidOperationException>(() => even[0]);
        Assert.Throws<InvalidOperationException>(() => even.ObserveCountChanged());
    }
}
