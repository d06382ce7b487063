using Velkor.Engine;
using Velkor.Engine.Reactive;

namespace Zentrix.Tests.Account;

public sealed class LinkTests
{
    [Theory]
    [InlineData("zentrix://open?screen=main&tab=gift&push_id=77", "open", "screen=main tab=gift push_id=77")]
    [InlineData("zentrix://open?x&y=1&=2&z==3", "open", "y=1 =2 z=")]
    [InlineData("zentrix://open?a=1?b=2", "open", "a=1")]
    [InlineData("zentrix://a://b", "a", "")]
    [InlineData("zentrix://", "", "")]
    [InlineData("", null, "")]
    public void A_link_followed_while_the_program_runs_is_taken_apart(string link, string? target, string arguments)
    {
        using var game = new Headless();
        var absoluteUrl = new ObservableValue<AbsoluteUrlData>();
        var settings = new ObservableValue<StartupSettings>();
        using var parser = new UrlParserPm(new() { absoluteUrl = absoluteUrl, startupSettings = settings });
        App.Scenes.Active.Root.AddChild("Links").Add(new DeepLinkActivatedListener()).SetCtx(new() { absoluteUrl = absoluteUrl });

        App.Lifecycle.OpenLink(link);

        Assert.Equal((link, target), (settings.Value.absoluteUrl, settings.Value.targetPath));
        Assert.Equal(arguments, string.Join(' ', settings.Value.arguments.Select(pair => $"{pair.Key}={pair.Value}")));
    }
}
