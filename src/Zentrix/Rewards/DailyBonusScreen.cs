using Velkor.Zentrix.Look.Avatars;

namespace Velkor.Zentrix.Rewards;

/// <summary>
/// The days of the daily bonus. One press claims all available days, and the screen closes when the rewards have arrived.
/// </summary>
sealed class DailyBonusScreen : AppScreen
{
    const int DaysInRow = 3;

    /// <summary>If a claim takes longer than this, the close button appears.</summary>
    const double CloseButtonDelaySeconds = 5;

    readonly DailyBonus _bonus;
    readonly DailyBonusCard[] _days;
    readonly Button _claim = MainButton("Gifts.Claim", "gift");
    readonly Button _close = SideButton("Universal.Close");

    public DailyBonusScreen(AvatarCache avatars, DailyBonus bonus, DailyBonusWeek week)
    {
        _bonus = bonus;
        var open = bonus.FindOpenDays();
        _days = [.. week.Days.Select(day => new DailyBonusCard(avatars, day, day.Index == week.Today, open.Contains(day)))];
        _claim.OnClick(ClaimAsync);
        _close.Clicked += Close;
        (_claim.Node.Active, _close.Node.Active) = (open.Count > 0, open.Count == 0);
        // Days with several rewards have a row of their own.
        var small = _days.Where(day => day.Day.Rewards.Count == 1);
        var large = _days.Where(day => day.Day.Rewards.Count > 1);
        Popup(
            Term("DailyBonus.Title", Styles.Title.Centered()), Message("DailyBonus.Message"),
            Column([Grid(DaysInRow, [.. small.Select(day => day.Node)]).Gap(Spacing.Small), .. large.Select(day => day.Node)]).Gap(Spacing.Small),
            _claim, _close).Add(this);
        Node.Own(bonus.Week.SubscribeToChanges(now =>
        {
            foreach (var day in _days)
                if (week.IsClaimed(day.Day, now)) day.ShowClaimed();
        }));
    }

    /// <summary>Unclaimed days can still be claimed on the gifts page.</summary>
    public override bool GoBack() => CloseWithSound();

    async Task ClaimAsync()
    {
        Node.Own(App.Clock.Unscaled.After(CloseButtonDelaySeconds, ShowClose));
        var open = _days.Where(day => day.IsOpen).ToList();
        if (await WhileAlive(_bonus.ClaimAsync([.. open.Select(day => day.Day)], [.. open.SelectMany(day => day.Pictures)]))) Close();
        else ShowClose();
    }

    void ShowClose() => (_claim.Node.Active, _close.Node.Active) = (false, true);
}
