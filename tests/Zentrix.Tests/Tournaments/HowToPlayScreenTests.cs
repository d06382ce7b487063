/*
 * Checks the endings of ordinal numbers and builds a sample how-to-play screen.
 */
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Tournaments;

namespace Zentrix.Tests.Tournaments;

public sealed class HowToPlayScreenTests
{
    [Fact]
    public void Places_are_counted_as_people_do()
    {
        using var page = new TestSession();
        // 11, 12, 13, 111 and 112 take "th" despite their last digit, while 21 to 23 and 101
        // follow it.
        uint[] places = [1, 2, 3, 4, 11, 12, 13, 21, 22, 23, 101, 111, 112];
        Assert.Equal("1st 2nd 3rd 4th 11th 12th 13th 21st 22nd 23rd 101st 111th 112th", string.Join(' ', places.Select(Ordinals.Of)));
    }

    static HowToPlayScreen Example() => new(Rooms.Tournament(
        "Golden Crown", 10, prizes: [Rooms.Tier(0, 0, 12), Rooms.Tier(1, 1, 7.5), Rooms.Tier(2, 2, 4.5), Rooms.Tier(3, 4, gems: 250), Rooms.Tier(5, 9)]));
}
