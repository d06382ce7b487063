/*
 * Checks which addresses NetworkSettings accepts as its host, and that it normalizes them by
 * dropping the query and ending a bare host with a slash.
 */
using Velkor.Zentrix.Net;

namespace Zentrix.Tests.Net;

public sealed class NetworkSettingsTests
{
    [Theory]
    [InlineData("https://play.example.com", "https://play.example.com/")]
    [InlineData("https://play.example.com/api/?a=1", "https://play.example.com/api/")]
    [InlineData("http://127.0.0.1:5080", "http://127.0.0.1:5080/")]
    [InlineData("http://localhost:5080/", "http://localhost:5080/")]
    [InlineData("http://play.example.com/", null)]
    [InlineData("http://127.0.0.1@play.example.com/", null)]
    [InlineData("play.example.com", null)]
    [InlineData("", null)]
    public void Only_HTTPS_and_local_server_addresses_are_accepted(string host, string? accepted)
    {
        if (accepted is null) Assert.Throws<ArgumentException>(() => new NetworkSettings { ApiHost = host });
        else Assert.Equal(accepted, new NetworkSettings { ApiHost = host }.ApiHost);
    }
}
