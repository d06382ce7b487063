using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Progress;

/// <summary>Shows the player's level and progress. Opens the list of levels, and pulses while rewards can be claimed.</summary>
sealed class LevelButton : Component
{
    const float FillSeconds = 0.7f;

    readonly PlayerProgress _progress;
    readonly Label _level = Line("", Styles.Strong.Centered().In(Palette.OnGold));
    readonly Badge _rewards = new Badge().At(Anchor.TopRight, 20, 12);
    readonly ProgressBar _bar = Kit.Progress(height: 20);
    (uint Level, int Rewards, float Part) _shown;
    bool _isPulsing;

    public LevelButton(LevelRoad road)
    {
        _progress = road.Progress;
        var star = Stack(Item("star", 100), _level.Fill(new(0, 8, 0, 0)), _rewards).Size(100, 100).AlignSelf(Align.Center);
        var look = Column(star, _bar).Gap(Spacing.Tiny).Width(112).Named("Level");
        MakeButton(look).Clicked += () => road.Show();
        look.Add(this);
    }

    /// <summary>While this returns false, the display doesn't change.</summary>
    public required Func<bool> CanAnimate { get; init; }

    (uint Level, int Rewards, float Part) Present => (
        _progress.CurrentLevel.Value, (int)_progress.CurrentLevel.Value - (int)_progress.ClaimedLevel.Value,
        _progress.CurrentExpPercent.Value / 100);

    protected override void OnCreated()
    {
        Show(Present);
        _bar.UpdateProgress(_shown.Part);
    }

    protected override void OnUpdate()
    {
        var (present, last) = (Present, _shown);
        if (present == last || !CanAnimate()) return;
        Show(present);
        App.Tweens.Kill(_bar);
        // A new level starts with an empty bar.
        if (present.Level != last.Level) _bar.UpdateProgress(0);
        App.Tweens.To(_bar, bar => bar.State, (bar, part) => bar.UpdateProgress(part), present.Part, FillSeconds).Ease(Ease.InOutCubic).Unscaled();
    }

    void Show((uint Level, int Rewards, float Part) present)
    {
        _shown = present;
        _level.Text = $"{present.Level}";
        _rewards.Count = present.Rewards;
        var isWaiting = present.Rewards > 0;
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
