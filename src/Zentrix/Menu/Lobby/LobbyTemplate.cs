/*
 * Builds the lobby's node tree: a column of game posters, and the view that LobbyEntity drives.
 * The tournament selector is passed on as an uncalled template, so it is built only when a game is
 * opened.
 */
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Menu.Lobby.Tournaments;

namespace Velkor.Zentrix.Menu.Lobby;

static class LobbyTemplate
{
    public static LobbyView Build()
    {
        // A poster is built for each game listed here, whether offered or not; GameSelectorEntity
        // hides the others, and a game missing here can't be shown.
        GameItemWidget[] games = [BuildGame(GameType.Blocks), BuildGame(GameType.Match3)];
        var selector = Column([.. games.Select(game => game.Node.Grow())]).Gap(Room.Medium).Pad((Room.Side, Room.Medium)).Fill().Named("Games")
            .Add(new GameSelectorView { GameWidgetsList = games });
        return Stack(selector).Fill().Named("Lobby")
            .Add(new LobbyView { GameSelectorView = selector, TournamentSelectorView = TournamentSelectorTemplate.Build });
    }

    /// <summary>A poster that takes the room there is.</summary>
    static GameItemWidget BuildGame(GameType game)
    {
        var cover = Image(game.Cover).Fill();
        (cover.Fit, cover.Radius) = (PictureFit.Cover, Round.Card);
        // Darkens the lower part of the cover so that the words stay readable on it.
        var shade = Stack().DockBottom(420)
            .On(new PanelStyle { Fill = Gradient.Down(Palette.Deep.WithAlpha(0), Palette.Deep.WithAlpha(0.92f)), Radius = Corners.Bottom(Round.Card) });
        // The second term's key contains the game's name, so a new game needs a matching
        // translation.
        var words = Column(Term(game.Title, Styles.Title), Term($"Lobby.{game}", Styles.Body.In(Palette.Soft))).Grow();
        var play = Stack(Icon("play", 72, Palette.OnGold)).Size(148, 148).On(Surfaces.Gold with { Radius = Corners.Full });
        var foot = Row(words, play).Gap(Room.Medium).Pad(Room.Large).DockBottom(244);
        var poster = Stack(cover, shade, foot).On(Surfaces.Card).Named($"{game}");
        return poster.Add(new GameItemWidget { ActionButton = Press(poster), GameType = game });
    }
}
