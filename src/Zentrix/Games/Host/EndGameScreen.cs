namespace Velkor.Zentrix.Games.Host;

/// <summary>Asks whether to give up a game. True: yes.</summary>
sealed class EndGameScreen : AppScreen<bool>
{
    public EndGameScreen()
    {
        var end = DangerButton("GamePause.Exit");
        end.Clicked += () => Close(true);
        CloseButton = TextButton("EndGame.GoOn");
        Popup(Term("EndGame.Title", Styles.Title.Centered()), Message("EndGame.Message"), end, CloseButton).Add(this);
    }
}
