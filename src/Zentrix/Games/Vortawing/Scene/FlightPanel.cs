using Velkor.Engine.Layout;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Games.Vortawing.Rules;

namespace Velkor.Zentrix.Games.Vortawing.Scene;

/// <summary>Shows the score, in place of the host's, and the progress to the next stage.</summary>
sealed class FlightPanel : Component
{
    readonly Flight _flight;
    readonly Label _stage = Line("", Styles.Number.Centered());
    readonly Label _nextStage = Line("", Styles.Number.Centered());
    readonly ProgressBar _progress = Kit.Progress(Surfaces.Teal, 32);
    int _shownStage = -1;

    public FlightPanel(GameHost host, Flight flight)
    {
        _flight = flight;
        host.Bar.Score.Parent!.Active = false;
        var score = Line("", GameMessage.Outlined(Styles.Display)).Height(150);
        var stages = Row(Badge(_stage), _progress.Node.Grow(), Badge(_nextStage)).Gap(Spacing.Small).Across(Align.Center).Height(72);
        Column(score, stages).At(Anchor.Top, 0, -40).Size(520, 230).Named("Panel").Add(this);
        Node.Own(host.Score.Subscribe(points => score.Text = $"{points:N0}"));
    }

    public void Show()
    {
        if (_progress.State != _flight.StageProgress) _progress.UpdateProgress(_flight.StageProgress);
        if (_shownStage == _flight.Stage) return;
        _shownStage = _flight.Stage;
        (_stage.Text, _nextStage.Text) = ($"{_shownStage + 1}", $"{_shownStage + 2}");
        _nextStage.Node.Parent!.Active = _shownStage < VortawingContent.Stages.Count;
    }

    static Node Badge(Label number) => Stack(number.Fill()).Size(72, 72).On(Surfaces.Raised.Rounded);
}
