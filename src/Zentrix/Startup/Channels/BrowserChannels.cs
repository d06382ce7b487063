using Velkor.Zentrix.Browser;

namespace Velkor.Zentrix.Startup.Channels;

/// <summary>Web pages, and the legal ones among them.</summary>
public sealed class BrowserChannels : IDisposable
{
    public ObservableCommand<WebViewContext> openWebView { get; } = new();
    public ObservableCommand closeWebView { get; } = new();
    public ReactiveTrigger onWebViewManuallyClosedTrigger { get; } = new();

    public ReactiveTrigger showHelp { get; } = new();
    public ReactiveTrigger showPrivacyPolicy { get; } = new();
    public ReactiveTrigger showTerms { get; } = new();
    public ReactiveTrigger showLegal { get; } = new();

    public void Dispose() => OwnMembers.Dispose(this);
}
