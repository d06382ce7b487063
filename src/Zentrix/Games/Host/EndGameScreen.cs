namespace Velkor.Zentrix.Games.Host;

/// <summary>Shows the score, and asks whether to give up the game. The answer is true if the player gives up.</summary>
sealed class EndGameScreen : AppScreen<bool>
{
    public EndGameScreen(uint score)
    {
        var end = DangerButton("GamePause.Exit");
        end.Clicked += () => Close(true);
        CloseButton = TextButton("EndGame.GoOn");
        var points = Line($"{score:N0}", Styles.Display.In(Palette.GoldLight).Centered());
        Popup(Term("EndGame.Title", Styles.Title.Centered()), points, Message("EndGame.Message"), end, CloseButton).Add(this);
    }
}
