using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Progress;

/// <summary>Shows the player's level and progress, and opens the list of levels. Pulses while rewards can be claimed.</summary>
sealed class LevelButton : Component
{
    const float FillSeconds = 0.7f;

    readonly PlayerProgress _progress;
    readonly Label _level = Line("", Styles.Strong.Centered().In(Palette.OnGold));
    readonly Badge _rewards = new Badge().At(Anchor.TopRight, 20, 12);
    readonly ProgressBar _bar = Kit.Progress(height: 20);
    (uint Level, int Rewards, float Progress) _shown;
    bool _isPulsing;

    public LevelButton(LevelRoad road)
    {
        _progress = road.Progress;
        var star = Stack(Item("star", 100), _level.Fill(new(0, 8, 0, 0)), _rewards).Size(100, 100).AlignSelf(Align.Center);
        var view = Column(star, _bar).Gap(Spacing.Tiny).Width(112).Named("Level");
        MakeButton(view).Clicked += () => road.Show();
        view.Add(this);
    }

    /// <summary>While this returns false, the display doesn't change.</summary>
    public required Func<bool> CanAnimate { get; init; }

    (uint Level, int Rewards, float Progress) Current => (
        _progress.CurrentLevel.Value, (int)_progress.CurrentLevel.Value - (int)_progress.ClaimedLevel.Value,
        _progress.CurrentExpPercent.Value / 100);

    protected override void OnCreated()
    {
        Show(Current);
        _bar.UpdateProgress(_shown.Progress);
    }

    protected override void OnUpdate()
    {
        var (current, last) = (Current, _shown);
        if (current == last || !CanAnimate()) return;
        Show(current);
        App.Tweens.Kill(_bar);
        // A new level starts with an empty bar.
        if (current.Level != last.Level) _bar.UpdateProgress(0);
        App.Tweens.To(_bar, bar => bar.State, (bar, part) => bar.UpdateProgress(part), current.Progress, FillSeconds).Ease(Ease.InOutCubic).Unscaled();
    }

    void Show((uint Level, int Rewards, float Progress) current)
    {
        _shown = current;
        _level.Text = $"{current.Level}";
        _rewards.Count = current.Rewards;
        var canClaim = current.Rewards > 0;
        if (canClaim == _isPulsing) return;
        _isPulsing = canClaim;
        if (canClaim)
        {
            Node.ScaleTo(1.12f, 0.5).Ease(Ease.InOutSine).BackAndForth().Unscaled();
            return;
        }
        App.Tweens.Kill(Node);
        Node.Scale = new(1);
    }
}
