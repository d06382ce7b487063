using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Look.Avatars;

namespace Velkor.Zentrix.Progress;

/// <summary>A level in the list: its number, rewards and progress.</summary>
sealed class LevelRow : Component
{
    public const float Height = 184;

    const float PathWidth = 148;
    const float FillSeconds = 0.7f;

    readonly PlayerLevel _level;
    readonly Node _path = Stack().Size(20, Height + Spacing.Medium).At(Anchor.Center, y: -(Height + Spacing.Medium) / 2);
    readonly Panel _pathPanel;
    readonly Panel _badge;
    readonly Label _number;
    readonly Panel _card;
    readonly Node _rewards;
    readonly Node _surprise = Row(Item("gift-box", 88), Term("Levels.Surprise", Styles.Strong)).Gap(Spacing.Small);
    readonly Node _check = Icon("check", 64, Palette.GreenLight);
    readonly ProgressBar _bar = Kit.Progress();
    readonly Label _percent = Line("", Styles.Small.In(Palette.White));
    readonly Node _progress;

    public LevelRow(AvatarCache avatars, PlayerLevel level)
    {
        _level = level;
        _number = Line($"{level.Number}", Styles.Number.Centered());
        _rewards = Row([.. level.Rewards.Select(reward => RewardTile.Build(avatars, reward))]).Gap(Spacing.Large);
        _progress = Row(_bar.Grow(), _percent.Width(88)).Gap(Spacing.Medium);
        var badge = Stack(_number.Fill()).Size(112, 112).At(Anchor.Center);
        var card = Column(Row(_rewards, _surprise, Spacer(), _check), _progress).Gap(Spacing.Small).Along(Align.Center).Pad((Spacing.Large, 0)).Height(Height).Grow();
        (_pathPanel, _badge, _card) = (NewPanel(_path), NewPanel(badge), NewPanel(card));
        Row(Stack(_path, badge).Width(PathWidth), card).Height(Height).Named($"Level{level.Number}").Add(this);
    }

    /// <summary>One node per reward.</summary>
    public IReadOnlyList<Node> Rewards => _rewards.Children;

    /// <summary>Progress in this level, from 0 to 1.</summary>
    public float Progress
    {
        get => _bar.State;
        set
        {
            _bar.UpdateProgress(value);
            _percent.Text = $"{Math.Floor(value * 100):0}%";
        }
    }

    public void ShowUpcoming() => Show(isCurrent: false, isClaimed: false);

    public void ShowCurrent(float progress)
    {
        Show(isCurrent: true, isClaimed: false);
        Progress = progress;
        if (progress < 1) return;
        _progress.Active = false;
        _surprise.Active = false;
        _rewards.Active = true;
        _pathPanel.Style = Surfaces.Gold.Rounded.Flat;
        _badge.Style = Surfaces.Gold.Rounded;
        _number.Style = _number.Style.In(Palette.OnGold);
        _rewards.Pulse();
    }

    public void ShowClaimed() => Show(isCurrent: false, isClaimed: true);

    /// <summary>Animates the progress to a new value.</summary>
    public async Task FillAsync(float progress) =>
        await App.Tweens.To(this, row => row.Progress, (row, value) => row.Progress = value, progress, FillSeconds).Ease(Ease.InOutCubic).Unscaled();

    static Panel NewPanel(Node node) => node.Add(new Panel { Style = Surfaces.Row });

    void Show(bool isCurrent, bool isClaimed)
    {
        App.Tweens.Kill(_rewards);
        _rewards.Scale = new(1);
        _check.Active = isClaimed;
        _progress.Active = isCurrent;
        _surprise.Active = _level.IsSecret && !isClaimed;
        _rewards.Active = !_surprise.Active;
        _pathPanel.Style = isClaimed ? Surfaces.Gold.Rounded.Flat : Surfaces.Well.Rounded;
        _badge.Style = (isClaimed ? Surfaces.Gold : isCurrent ? Surfaces.Violet : Surfaces.Raised).Rounded;
        _number.Style = _number.Style.In(isClaimed ? Palette.OnGold : Palette.White);
        _card.Style = isCurrent ? Surfaces.OwnRow : Surfaces.Row;
    }
}
