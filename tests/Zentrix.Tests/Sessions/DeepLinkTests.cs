/*
 * Feeds links to the app lifecycle and checks what DeepLinks keeps of them in Latest. The
 * DeepLinks must exist before the link is opened here.
 */
using Velkor.Engine;
using Velkor.Zentrix.Sessions;

namespace Zentrix.Tests.Sessions;

public sealed class DeepLinkTests
{
    /// <summary>
    /// Arguments without "=" are dropped, and "z==3" keeps an empty value because only the text up
    /// to the second "=" counts.
    /// </summary>
    [Theory]
    [InlineData("zentrix://open?screen=main&tab=gift&push_id=77", "open", "screen=main tab=gift push_id=77")]
    [InlineData("zentrix://open?x&y=1&=2&z==3", "open", "y=1 =2 z=")]
    [InlineData("zentrix://open?a=1?b=2", "open", "a=1")]
    [InlineData("zentrix://a://b", "a", "")]
    [InlineData("zentrix://", "", "")]
    [InlineData("", null, "")]
    public void Deep_links_are_parsed_into_target_and_arguments(string link, string? target, string arguments)
    {
        using var game = new Headless();
        using var links = new DeepLinks();

        App.Lifecycle.OpenLink(link);

        Assert.Equal(target, links.Latest.Value.Target);
        Assert.Equal(arguments, string.Join(' ', links.Latest.Value.Arguments.Select(pair => $"{pair.Key}={pair.Value}")));
    }
}
