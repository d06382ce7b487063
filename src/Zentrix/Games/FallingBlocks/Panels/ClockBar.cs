using Velkor.Engine.Layout;
using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Games.FallingBlocks.Panels;

/// <summary>Shows the time left as a shrinking bar; hidden in a game without a time limit.</summary>
public sealed class ClockBar : Component
{
    readonly ProgressBar _bar = Kit.Progress();
    TimeSpan _maxTimeLeft;

    public ClockBar(IReadOnlyObservableValue<TimeSpan?> timeLeft)
    {
        Row(Icon("clock", 48, Palette.Soft), _bar.Node.Grow()).Gap(Spacing.Small).Across(Align.Center).Named("ClockBar").Add(this);
        Node.Active = timeLeft.Value is not null;
        Node.Own(timeLeft.Subscribe(Show));
    }

    void Show(TimeSpan? timeLeft)
    {
        if (timeLeft is not { Ticks: > 0 } time)
        {
            _bar.UpdateProgress(0);
            return;
        }
        if (time > _maxTimeLeft) _maxTimeLeft = time;
        // The bar moves so slowly that it needn't be redrawn in every frame.
        else if (!App.Clock.IsDecorationFrame) return;
        _bar.UpdateProgress((float)(time / _maxTimeLeft));
    }
}
