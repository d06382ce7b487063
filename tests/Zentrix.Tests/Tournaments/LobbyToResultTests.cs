using Velkor.Engine;
using Velkor.Engine.Input;
using Velkor.Zentrix.Startup;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Tournaments;

public sealed class LobbyToResultTests
{
    [Theory]
    [InlineData("Blocks", "Sunrise Cup")]
    [InlineData("Match-3", "Rainbow Cup")]
    public void A_new_players_first_game_ends_with_the_standings_of_its_tournament(string game, string tournament)
    {
        using var online = new OnlineGame();
        Product.Start(new(online.Url));
        See(game);
        // The tournaments load a moment after the menu.
        online.Advance(minutes: 5);
        online.Game.Tap(game);
        See("Score");
        App.Keyboard.Press(Key.Escape);
        Press("End game");
        Press("End game");
        See("Play again");
        Assert.True(online.Game.Sees(tournament));

        void See(string text)
        {
            online.WaitUntil(() => online.Game.Sees(text));
            // Waits until nothing covers it any more.
            online.Game.Run(3);
        }

        void Press(string text)
        {
            See(text);
            online.Game.Tap(text);
        }
    }
}
