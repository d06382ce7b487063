using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Progress;

/// <summary>The player's level and how far the next one is filled; leads to the road, and pulses while a reward waits there.</summary>
sealed class LevelButton : Component
{
    const float FillSeconds = 0.7f;

    readonly PlayerProgress _progress;
    bool _isPulsing;

    public LevelButton(LevelRoad road)
    {
        _progress = road.Progress;
        var level = Line("", Styles.Strong.Centered().In(Palette.OnGold));
        var bar = Kit.Progress(height: 20);
        var look = Column(Stack(Item("star", 100), level.Fill(new(0, 8, 0, 0))).Size(100, 100).AlignSelf(Align.Center), bar).Gap(Room.Tiny).Width(112).Named("Level");
        Press(look).Clicked += () => road.Show();
        look.Add(this);
        Node.Own(_progress.CurrentExpPercent.Subscribe(percent => Fill(bar, percent / 100)));
        Node.Own(_progress.CurrentLevel.Subscribe(number =>
        {
            level.Text = $"{number}";
            Pulse();
        }));
        Node.Own(_progress.ClaimedLevel.Subscribe(_ => Pulse()));
    }

    /// <summary>Grows before the player's eyes; a new level begins at once.</summary>
    static void Fill(ProgressBar bar, float part)
    {
        App.Tweens.Kill(bar);
        if (part <= bar.State) bar.UpdateProgress(part);
        else App.Tweens.To(bar, bar => bar.State, (bar, part) => bar.UpdateProgress(part), part, FillSeconds).Ease(Ease.InOutCubic).Unscaled();
    }

    void Pulse()
    {
        var isWaiting = _progress.ClaimedLevel.Value < _progress.CurrentLevel.Value;
        if (isWaiting == _isPulsing) return;
        _isPulsing = isWaiting;
        if (isWaiting)
        {
            Node.ScaleTo(1.12f, 0.5).Ease(Ease.InOutSine).BackAndForth().Unscaled();
            return;
        }
        App.Tweens.Kill(Node);
        Node.Scale = new(1);
    }
}
