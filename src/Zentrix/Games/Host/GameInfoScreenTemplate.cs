using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Games.Host;

public static class GameInfoScreenTemplate
{
    /// <summary>How much of the screen's upper end the bar takes.</summary>
    public const float Height = 300;

    const int Digits = 6;
    const float DigitWidth = 54;

    public static GameInfoScreenView Build()
    {
        var time = Line("", Styles.Number.Centered()).Width(170);
        var timer = Row(Icon("clock", 48, Palette.Soft), time).Gap(Room.Tiny).Pad((Room.Medium, 0)).FitWidth().Height(104)
            .On(Surfaces.Well with { Radius = Corners.Full }).At(Anchor.Left, Room.Side).Named("Timer")
            .Add(new CountdownTimerView { GameOverTimerText = time });
        var pause = IconButton("pause").At(Anchor.Right, -Room.Side);

        Label[] units = [.. Enumerable.Range(0, Digits).Select(_ => Label("0", Styles.Number.Centered() with { Size = 88 }).Size(DigitWidth, 100))];
        var score = Row().Named("Digits");
        foreach (var unit in units.Reverse()) unit.Node.SetParent(score);
        var center = Column(Term("Game.Score", Styles.Small.Centered()), score).At(Anchor.Center).Size(Digits * DigitWidth, 150);

        return Stack(timer, center, pause).DockTop(Height).Named("Info").Add(new GameInfoScreenView
        {
            TimerView = timer,
            UnitsGameScoreView = score.Add(new UnitsGameScoreView { Units = units }),
            PauseButton = pause,
        });
    }
}
