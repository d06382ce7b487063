/*
 * Checks how the fps console command is parsed and how the overlay shows a meter that measures the
 * frame rate.
 */
using Velkor.Engine;
using Velkor.Engine.Widgets;
using Velkor.Extras.Console;

namespace Extras.Tests.Console;

/// <summary>
/// The command's name is case-sensitive and takes exactly one space, while the value may have any
/// case. If the command is refused, the state comes out as false.
/// </summary>
public class FpsMeterTests
{
    [Theory]
    [InlineData("fps true", true, true)]
    [InlineData("fps FALSE", true, false)]
    [InlineData("fps", false, false)]
    [InlineData("fps  true", false, false)]
    [InlineData("FPS true", false, false)]
    public void Only_well_formed_fps_commands_are_recognized(string command, bool isCommand, bool expected)
    {
        Assert.Equal(isCommand, command.IsShowFpsCommand(out var state));
        Assert.Equal(expected, state);
    }

    [Fact]
    public void The_overlay_starts_hidden_and_counts_frames_when_shown()
    {
        using var game = new Headless();
        // Without a meter in the scene, showing the overlay must simply do nothing.
        new PerformanceOverlay().ShowOverlay(true);

        var node = App.Scenes.Active.Root.AddChild();
        var label = node.Add(new Label());
        node.Add(new FpsMeter { FpsText = label });
        using var overlay = new PerformanceOverlay();
        // Creating the overlay is enough to hide the meter's node.
        Assert.False(node.Active);

        overlay.ShowOverlay(true);
        // The headless game runs at 60 frames per second, and 2.5 s give the meter time to write
        // its average.
        game.Run(2.5);
        Assert.Equal("60.0", label.Text);
    }
}
