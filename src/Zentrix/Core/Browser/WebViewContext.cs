/*
 * Passes a web address by value; a default instance has a null url.
 */
namespace Velkor.Zentrix.Core.Browser;

public readonly record struct WebViewContext(string url);
