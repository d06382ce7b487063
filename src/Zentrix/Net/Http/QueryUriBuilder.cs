using System.Collections.Specialized;

namespace Velkor.Zentrix.Net.Http;

/// <summary>Builds an address with a query; the values of a repeated name are joined by commas.</summary>
public sealed class QueryUriBuilder(string uri) : UriBuilder(uri)
{
    readonly NameValueCollection _queryParameters = [];

    public QueryUriBuilder(Uri uri) : this(uri.ToString()) { }

    public new Uri Uri => new(ToString());

    public QueryUriBuilder AddQueryParameter(string key, string? value)
    {
        ArgumentNullException.ThrowIfNull(key);
        _queryParameters.Add(key, value ?? "");
        return this;
    }

    public override string ToString()
    {
        if (_queryParameters.Count > 0)
            Query = string.Join('&', _queryParameters.AllKeys.Select(key => $"{Escape(key)}={Escape(_queryParameters[key])}"));
        return base.ToString();
    }

    static string Escape(string? text) => Uri.EscapeDataString(text ?? "");
}
