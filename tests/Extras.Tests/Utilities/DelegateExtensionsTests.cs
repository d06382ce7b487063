/*
 * Tests that TryInvoke swallows an exception and accepts a null delegate, giving default(int),
 * which is 0, in both cases. The null call compiles to a static call, so it reaches the method.
 */
using Velkor.Extras.Utilities;

namespace Extras.Tests.Utilities;

public class DelegateExtensionsTests
{
    [Fact]
    public void TryInvoke_returns_the_default_value_if_the_delegate_fails_or_is_null()
    {
        Func<int, int> half = number => number / 2;
        Func<int, int> broken = _ => throw new InvalidOperationException();

        Assert.Equal(2, half.TryInvoke(4));
        Assert.Equal(0, broken.TryInvoke(4));
        Assert.Equal(0, ((Func<int, int>?)null).TryInvoke(4));
    }
}
