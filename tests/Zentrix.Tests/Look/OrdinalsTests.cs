using Velkor.Zentrix.Look;

namespace Zentrix.Tests.Look;

public sealed class OrdinalsTests
{
    [Fact]
    public void English_ordinals_have_the_right_suffix()
    {
        using var test = new TestSession();
        uint[] places = [1, 2, 3, 4, 11, 12, 13, 21, 22, 23, 101, 111, 112];
        Assert.Equal("1st 2nd 3rd 4th 11th 12th 13th 21st 22nd 23rd 101st 111th 112th", string.Join(' ', places.Select(Ordinals.Of)));
    }
}
