namespace Velkor.Zentrix.Net.Http;

/// <summary>Posts again at once after an error; the last result counts.</summary>
public sealed class RetriableWebRequestSender(byte maxTries)
{
    readonly WebRequestSender _sender = new();
    readonly byte _maxTries = Math.Max(maxTries, (byte)1);

    public async Task<(string text, bool isError)> Post(string url, byte[] data)
    {
        for (var tries = 1; ; tries++)
        {
            var result = await _sender.Post(url, data);
            if (!result.isError || tries == _maxTries) return result;
        }
    }
}
