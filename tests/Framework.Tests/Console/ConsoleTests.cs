/*
 * Tests the developer console and the frame rate display. Typed lines are read from a text reader
 * and reach subscribers as observable commands, a parser recognises the fps command, and the
 * overlay shows or hides the node that holds the meter.
 */
using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Engine.Widgets;
using Velkor.Framework.Console;

namespace Framework.Tests.Console;

public class ConsoleTests
{
    [Fact]
    public void Typed_commands_reach_the_features()
    {
        using var game = new Headless();
        var commands = new List<string>();
        using var console = ConsoleVariablesData.Command.SubscribeToChanges(command =>
        {
            if (command != "") commands.Add(command);
        });

        // Only the first and last lines carry a command with an argument. The two are equal and
        // must still be reported twice.
        DeveloperConsole.Listen(new StringReader("command Language English\ncommand\nnonsense\ncommand Language English"));

        // The commands may need several frames to arrive, so frames are run until both are there
        // or five seconds have passed.
        Assert.True(SpinWait.SpinUntil(() => { game.Frame(); return commands.Count == 2; }, 5000));
        Assert.Equal(["Language English", "Language English"], commands);
    }

    /// <summary>
    /// The command word is case-sensitive and must be followed by exactly one space, while the
    /// value may be in any case. If the text is not a command, the state is false.
    /// </summary>
    [Theory]
    [InlineData("fps true", true, true)]
    [InlineData("fps FALSE", true, false)]
    [InlineData("fps", false, false)]
    [InlineData("fps  true", false, false)]
    [InlineData("FPS true", false, false)]
    public void Frame_rate_command(string command, bool isCommand, bool expected)
    {
        Assert.Equal(isCommand, command.IsShowFpsCommand(out var state));
        Assert.Equal(expected, state);
    }

    [Fact]
    public void The_overlay_starts_hidden_and_counts_frames_when_shown()
    {
        using var game = new Headless();
        // There is no meter in the scene yet, and showing the overlay must not throw.
        new PerformanceOverlay().ShowOverlay(true);

        var node = App.Scenes.Active.Root.AddChild();
        var label = node.Add(new Label());
        node.Add(new FpsMeter { FpsText = label });
        // Creating the overlay hides the node of the meter that it finds in the scene.
        using var overlay = new PerformanceOverlay();
        Assert.False(node.Active);

        overlay.ShowOverlay(true);
        game.Run(2.5);
        Assert.Equal("60.0", label.Text);
    }
}
