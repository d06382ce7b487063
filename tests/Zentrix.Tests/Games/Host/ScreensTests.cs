using Velkor.Engine.Input;
using Velkor.Framework.Localization;

namespace Zentrix.Tests.Games.Host;

public sealed class ScreensTests
{
    [Theory]
    [InlineData("English", false)]
    [InlineData("Russian", true)]
    [InlineData("Portuguese", false)]
    public void Pictures(string language, bool isForAds)
    {
        using var game = new HostedGame(FakeGame.Scene(63, new(3, 500), hasCountdown: true), isForAds: isForAds);
        Translations.Language = language;
        Save("start", 0.5);
        game.Run(3);
        game.Game.startGameTrigger.Notify();
        game.Game.addScoreEvent.Notify(48210);
        Save("minute-left", 3);
        game.Press(Key.Escape);
        Save("pause", 1);
        game.Press(Key.Escape);
        Save("resume", 1.5);
        Save("half-minute-left", 32);
        Save("last-seconds", 23.6);
        game.Run(10);
        game.Game.finishGameTrigger.Notify();
        Save("counting", 0.3);
        Save("over", 1);
        Assert.Empty(game.Errors);

        void Save(string name, double after) => game.Page.Save($"host-{name}-{language}", after);
    }
}
