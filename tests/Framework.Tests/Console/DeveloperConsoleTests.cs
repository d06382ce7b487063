/*
 * Tests that lines typed into the developer console reach subscribers of its Command observable.
 * Listen reads the text, and the test runs frames until both expected commands have arrived or
 * five seconds have passed. The bare "command" and the unknown word must add nothing, and the
 * repeated command must be reported again.
 */
using Velkor.Engine;
using Velkor.Framework.Console;

namespace Framework.Tests.Console;

public class DeveloperConsoleTests
{
    [Fact]
    public void Typed_commands_reach_the_features()
    {
        using var game = new Headless();
        var commands = new List<string>();
        using var console = DeveloperConsole.Command.SubscribeToChanges(command =>
        {
            if (command != "") commands.Add(command);
        });

        DeveloperConsole.Listen(new StringReader("command Language English\ncommand\nnonsense\ncommand Language English"));

        Assert.True(SpinWait.SpinUntil(() => { game.Frame(); return commands.Count == 2; }, 5000));
        Assert.Equal(["Language English", "Language English"], commands);
    }
}
