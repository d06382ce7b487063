namespace Velkor.Zentrix.Games;

/// <summary>A large button for choosing a game; it fills the available space.</summary>
sealed class GameCard : Component
{
    public GameCard(GameType game, Action chosen)
    {
        Game = game;
        var cover = Image(game.Cover).Grow();
        (cover.Fit, cover.Radius) = (PictureFit.Cover, Corners.Top(CornerRadius.Card));
        var text = Column(Term(game.Title, Styles.Title), Term($"Lobby.{game}", Styles.Body.In(Palette.Soft))).Grow();
        var play = Stack(Icon("play", 72, Palette.OnGold)).Size(148, 148).On(Surfaces.Gold.Rounded);
        var button = MakeButton(Column(cover, Row(text, play).Gap(Spacing.Medium).Pad((Spacing.Large, Spacing.Medium))).On(Surfaces.Card).Named($"{game}"));
        button.Clicked += chosen;
        button.Node.Add(this);
    }

    public GameType Game { get; }
}
