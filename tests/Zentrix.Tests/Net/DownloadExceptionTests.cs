/*
 * Checks that the message of a DownloadException masks private values in a server's reply but
 * keeps what helps to find the error. In the test data, "hidden" and 123456 mark what must not
 * appear, and the readable texts must survive. The cases include escaped quotes, JSON inside a
 * string, and a reply cut off within a value.
 */
using System.Net;
using Velkor.Zentrix.Net;

namespace Zentrix.Tests.Net;

public sealed class DownloadExceptionTests
{
    [Theory]
    [InlineData("""{"id":"7","token":"hidden","sum":5.5}""", "\"7\"", "5.5")]
    [InlineData("""{"pwd" : "hid\"den, hidden", "Email": null, "latitude": -33.hidden}""", "pwd")]
    [InlineData("""{"pix_key":"hidden","doc_number":"hidden","last_name":"hidden""", "pix_key")]
    [InlineData("""{"code":123456,"password":"hidden"}""")]
    [InlineData("""{"sku_id":"pack","recipe":"{\"hidden\":\"hidden\"}"}""", "pack")]
    [InlineData("""{"error":{"code":"token_invalid","text":"No to {\"code\":123456,\"token\":\"hidden\"}"}}""", "token_invalid", "No to")]
    [InlineData("<html>404 not found</html>", "<html>404 not found</html>")]
    public void Secrets_stay_out_of_the_message(string body, params string[] readable)
    {
        // The body can arrive through either of two constructor arguments, and both must be masked
        // alike.
        foreach (var error in new[] { new DownloadException("url", body, HttpStatusCode.NotFound, ""), new("url", "", HttpStatusCode.NotFound, body) })
        {
            Assert.StartsWith("Response code: 404 NotFound\nResponse body: ", error.Message);
            Assert.DoesNotContain("hidden", error.Message);
            Assert.DoesNotContain("123456", error.Message);
            Assert.All(readable, text => Assert.Contains(text, error.Message));
        }
    }
}
