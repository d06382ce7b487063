using System.Text.RegularExpressions;

namespace LocalServer.Tests.Pages;

public class WebPagesTests : ServerTest
{
    [Theory]
    [InlineData("help")]
    [InlineData("privacy")]
    [InlineData("terms")]
    [InlineData("legal")]
    [InlineData("review")]
    public async Task Web_pages_are_available_in_all_languages_without_signing_in(string page)
    {
        var html = await new GameClient(Server).Page(page);

        Assert.Equal(["en", "ru", "pt"], Regex.Matches(html, "<article lang=\"(..)\"").Select(match => match.Groups[1].Value));
    }
}
