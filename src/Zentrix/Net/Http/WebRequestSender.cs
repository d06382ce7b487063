namespace Velkor.Zentrix.Net.Http;

/// <summary>Posts JSON once and answers the reply, or what went wrong.</summary>
public sealed class WebRequestSender
{
    const int TimeoutSeconds = 30;

    public async Task<(string text, bool isError)> Post(string url, byte[] data)
    {
        using var client = Connections.NewClient(TimeoutSeconds);
        using var body = new ByteArrayContent(data) { Headers = { ContentType = new("application/json") } };
        try
        {
            using var response = await client.PostAsync(url, body);
            response.EnsureSuccessStatusCode();
            return (await response.Content.ReadAsStringAsync(), false);
        }
        catch (Exception failure) when (failure is HttpRequestException or OperationCanceledException)
        {
            return (failure.Message, true);
        }
    }
}
