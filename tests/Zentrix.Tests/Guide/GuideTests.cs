/*
 * Keeps the architecture guide honest: its printed example must equal the source of
 * SecondChanceScreen, and that screen must work against a local server.
 */
using LocalServer;
using Zentrix.Tests.Net;
using static Velkor.Framework.Localization.LocalizedText;

namespace Zentrix.Tests.Guide;

public sealed class GuideTests
{
    [Fact]
    public void The_example_in_the_architecture_guide_works_as_printed()
    {
        var root = TestSession.FindRoot();
        var example = File.ReadAllText(Path.Combine(root, "tests", "Zentrix.Tests", "Guide", "SecondChanceScreen.cs"));
        // Only the text from the first documentation comment on is compared, so usings and
        // namespace may differ.
        Assert.Contains(example[example.IndexOf("///")..], File.ReadAllText(Path.Combine(root, "docs", "architecture.md")));

        using var online = new OnlineGame();
        using var test = new TestSession(online);
        // Queued before the tap, as this answer serves the next request; its 3 games become the
        // expected Chance(3).
        online.Faults.Next("chance/take", Fault.Respond("""{"success": true, "result": {"games": 3}}"""));
        var answer = test.Session.Open(new SecondChanceScreen(test.Session)).Answer;
        test.Game.Run(1);
        test.Tap(Translate("SecondChance.Take"));
        Assert.Equal(new(3), online.Await(answer));
    }
}
