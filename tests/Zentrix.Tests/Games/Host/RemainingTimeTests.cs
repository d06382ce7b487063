/*
 * Plays a fake game with different durations, collects the popup messages it shows, and compares
 * them in the order of their first appearance.
 */
using Velkor.Engine;
using Velkor.Engine.Widgets;
using Velkor.Framework.Ui;

namespace Zentrix.Tests.Games.Host;

public sealed class RemainingTimeTests
{
    [Theory]
    [InlineData(70, "1 minute left, 30 seconds left, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1, 0")]
    [InlineData(58, "1 minute left, 30 seconds left, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1, 0")]
    [InlineData(45, "30 seconds left, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1, 0")]
    [InlineData(null, "")]
    public void The_player_is_told_how_much_time_is_left(int? duration, string messages)
    {
        using var game = new HostedGame(FakeGame.Scene(duration));
        game.Run();
        game.Game.startGameTrigger.Notify();
        var told = new List<string>();
        // 375 steps of 0.2 seconds make 75, enough for the longest duration of 70. A message stays
        // visible for several steps, so Except adds it only once.
        for (var i = 0; i < 75 * 5; i++)
        {
            game.Run(0.2);
            told.AddRange(App.Scenes.Top.FindAll<BasePopupView>().Select(popup => popup.MessageText.Text).Except(told).ToList());
        }
        Assert.Equal(messages, string.Join(", ", told));
    }
}
