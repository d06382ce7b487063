/*
 * Builds the card of one day from its DailyBonusDay, in gold with turning rays if the day can be
 * claimed when the card is made. The screen hands Pictures to the claim as starting points for the
 * flying rewards, and calls ShowClaimed when the week reports the day as claimed. Pulsing starts
 * in OnStart, and ShowClaimed has to stop it.
 */
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Rewards;

/// <summary>A day of the daily bonus: upcoming, available or claimed.</summary>
sealed class DailyBonusCard : Component
{
    const string DayTextTerm = "DailyBonus.Day";
    const string TodayTextTerm = "DailyBonus.Today";

    readonly Node _rays = Stack(new Node("Rays").Add(new SunRays { Color = Palette.White.WithAlpha(0.3f), DegreesPerSecond = -24 })
        .Size(1000, 1000).At(Anchor.Center)).Fill().Masked(CornerRadius.Small);

    readonly Node _rewards;
    readonly Node _check = Stack(Icon("check", 64, Palette.OnGold)).Size(104, 104).On(Surfaces.Gold.Rounded).At(Anchor.Center).Hidden();

    public DailyBonusCard(AvatarCache avatars, DailyBonusDay day, bool isToday, bool isOpen)
    {
        (Day, IsOpen) = (day, isOpen);
        var style = Styles.Small.Centered().In(isOpen ? Palette.OnGold : Palette.Soft);
        var title = Fit(Term(isOpen && isToday ? TodayTextTerm : DayTextTerm, style, day.Index + 1));
        // The list is built once here, so the nodes placed in the row below are the same ones that
        // callers get from Pictures.
        Pictures = [.. day.Rewards.Select(reward => RewardTile.BuildPicture(avatars, reward, 116))];
        _rewards = Row([.. day.Rewards.Zip(Pictures, (reward, picture) => Column(
                picture.AlignSelf(Align.Center),
                Line(RewardTile.AmountOf(reward), Styles.Strong.Centered().In(isOpen ? Palette.OnGold : RewardTile.ColorOf(reward))))
            .Gap(Spacing.Tiny).Grow())]);
        _rays.Active = isOpen;
        Stack(_rays, Column(title, _rewards).Gap(Spacing.Tiny).Pad((Spacing.Small, Spacing.Small)).Fill(), _check)
            .Height(264).On(isOpen ? Surfaces.Gold with { Radius = CornerRadius.Small } : Surfaces.Raised).Named($"Day{day.Index + 1}").Add(this);
        if (day.IsClaimed) ShowClaimed();
    }

    public DailyBonusDay Day { get; }

    /// <summary>
    /// Fixed when the card is made: it stays true after the day has been claimed.
    /// </summary>
    public bool IsOpen { get; }

    public IReadOnlyList<Node> Pictures { get; }

    public void ShowClaimed()
    {
        // The visible check mark doubles as the claimed state. The screen calls this for each
        // claimed day on every change of the week, and without this test the fade and the
        // animation would be added again.
        if (_check.Active) return;
        foreach (var picture in Pictures)
        {
            // A pulse can be stopped halfway, so the scale is set back to 1 after its tween is
            // killed.
            App.Tweens.Kill(picture);
            picture.Scale = new(1);
        }

        _rewards.Add(new FadeGroup { Alpha = 0.3f });
        _rays.Active = false;
        _check.Active = true;
        _check.ScaleTo(1, Pace.Slow).From(1.6f).Ease(Ease.OutBack).Unscaled();
    }

    protected override void OnStart()
    {
        if (!IsOpen) return;
        foreach (var picture in Pictures) picture.Pulse();
    }
}
