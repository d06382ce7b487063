namespace Velkor.Zentrix.Browser;

public readonly record struct WebViewContext(string url);
