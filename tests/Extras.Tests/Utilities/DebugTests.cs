/*
 * Tests how named debug loggers form a tree in which muting and forcing pass from parent to child.
 * The test listens to the global log event, so Dispose must unsubscribe or later tests would still
 * write into this list.
 */
using Velkor.Engine.Logging;
using Velkor.Extras.Utilities;

namespace Extras.Tests.Utilities;

public sealed class DebugTests : IDisposable
{
    readonly List<string> _lines = [];

    public DebugTests() => Log.Written += Listen;

    [Fact]
    public void A_muted_branch_still_reports_errors()
    {
        var app = new Debug("App") { Mute = true };
        var net = new Debug("Net", app);

        net.Info("muted");
        net.Err("refused");
        net.Ex(null);
        // Forcing output on Net also opens its child Sender, although App above them stays muted.
        net.ForceLog = true;
        new Debug("Sender", net).Warn("heard");

        Assert.Equal(["Error LogError:App.Net: refused", "Error App.Net: ", "Warning App.Net.Sender: heard"], _lines);
    }

    public void Dispose() => Log.Written -= Listen;

    void Listen(string message, string stack, LogLevel level) => _lines.Add($"{level} {message}");
}
