/*
 * Takes a new player from the menu through a first game to its standings, steered by the texts on
 * the screen. WaitFor holds each step back until its text shows, and Press adds the tap, so a
 * changed caption stops the test at that step.
 */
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
        WaitFor(game);
        // The tournaments load a moment after the menu.
        online.Advance(minutes: 5);
        online.Game.Tap(game);
        WaitFor("Score");
        App.Keyboard.Press(Key.Escape);
        Press("End game");
        Press("End game");
        WaitFor("Play again");
        // The player only picked a game, so the name seen here shows which tournament it was
        // played in.
        Assert.True(online.Game.Sees(tournament));

        void WaitFor(string text)
        {
            online.WaitUntil(() => online.Game.Sees(text));
            // By then, nothing covers it any more.
            online.Game.Run(3);
        }

        void Press(string text)
        {
            WaitFor(text);
            online.Game.Tap(text);
        }
    }
}
