using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Rewards;

/// <summary>A daily reward that grows over the days of a week.</summary>
public sealed class DailyBonus : BaseDisposable
{
    const string FirstClaimDateKey = "FIRST_CLAIM_DATE_KEY";

    readonly Session _session;
    readonly PlayerProgress _progress;
    readonly RewardFlights _flights;
    readonly string _group;
    readonly PollingTimer _updates;
    readonly ObservableValue<DailyBonusWeek?> _week = new();
    DateTimeOffset? _lastShown;

    /// <param name="group">The player's A/B test group for bonuses.</param>
    public DailyBonus(Session session, PlayerProgress progress, RewardFlights flights, string group)
    {
        (_session, _progress, _flights, _group) = (session, progress, flights, group);
        // Without an interval, the timer only updates on demand, and retries failed updates.
        _updates = Own(new PollingTimer(double.PositiveInfinity, session.IsInMenu, LoadAsync));
    }

    /// <summary>Null until loaded.</summary>
    public IReadOnlyObservableValue<DailyBonusWeek?> Week => _week;

    /// <summary>Raised when the player closes the bonus after opening it themselves.</summary>
    public ReactiveTrigger Closed { get; } = new();

    int DaysSinceFirstClaim
    {
        get
        {
            var first = _session.Storage.Load(FirstClaimDateKey, -1);
            return first < 0 ? 0 : (int)(App.Clock.UtcNow - DateTimeOffset.FromUnixTimeSeconds(first)).TotalDays;
        }
    }

    public async Task LoadAsync() =>
        Apply(await WhileAlive(_session.Server.RequestAsync<DailyBonusStateResponseData>("daily-bonus/get-state", new { abgroup = _group })));

    /// <summary>Shows each new bonus once. Completes when the player has closed it.</summary>
    public async Task ShowIfNewAsync()
    {
        if (_week.Value is not { } week || week.GamesNeeded > _session.Player.GamesCount.Value) return;
        if (week.NextClaim > App.Clock.UtcNow || week.Days.All(day => day.IsClaimed) || _lastShown == week.NextClaim) return;
        _lastShown = week.NextClaim;
        await Open(week).Closed;
    }

    public async void Show()
    {
        if (_week.Value is not { } week) return;
        await WhileAlive(Open(week).Closed);
        Closed.Notify();
    }

    /// <summary>
    /// Returns the days that can be claimed: today's once it is available, and missed ones if the player's email address is confirmed.
    /// </summary>
    public IReadOnlyList<DailyBonusDay> FindOpenDays()
    {
        if (_week.Value is not { } week) return [];
        var (isOpen, hasEmail) = (week.NextClaim <= App.Clock.UtcNow, _session.Player.IsEmailConfirmed.Value);
        return [.. week.Days.Where(day => !day.IsClaimed && (day.Index == week.Today ? IsTodayOpen(day) : hasEmail && day.Index < week.Today))];

        bool IsTodayOpen(DailyBonusDay today) => isOpen && (hasEmail || !today.NeedsEmail);
    }

    /// <summary>Claims the given days. Completes when the rewards have arrived. Returns false if there were none.</summary>
    /// <param name="from">The picture of each reward, where its animation starts.</param>
    public async Task<bool> ClaimAsync(IReadOnlyList<DailyBonusDay> days, IReadOnlyList<Node> from)
    {
        if (_week.Value is not { } week) return false;
        var number = week.Today + 1;
        var rewards = await _progress.ClaimAsync(new("daily-bonus/claim", new() { Source = "daily_reward", DailyRewardNum = (uint)number })
        {
            MarkClaimed = response => _week.Value = week.WithClaimed(days, DateTimeOffset.FromUnixTimeSeconds(response.NextClaimDate)),
            Reload = _updates.UpdateAsync,
            FindRewards = () => [.. days.Where(day => week.IsClaimed(day, _week.Value)).SelectMany(day => day.Rewards)],
        });
        if (rewards.Count == 0) return false;
        if (_session.Storage.Load(FirstClaimDateKey, -1) < 0) _session.Storage.Save(FirstClaimDateKey, (int)App.Clock.UtcNow.ToUnixTimeSeconds());
        foreach (var reward in rewards) _session.Analytics.ClaimDailyBonus(number, DaysSinceFirstClaim, reward.AnalyticsName, reward.Amount);
        await _flights.FlyAsync(rewards, from);
        return true;
    }

    /// <summary>Applies the server's state. If it is invalid, the previous state stays.</summary>
    internal void Apply(DailyBonusStateResponseData response)
    {
        if (RewardReader.TryRead("\"Daily Rewards\"", () => Read(response)) is { } week) _week.Value = week;
    }

    protected override void OnDispose() => _week.Dispose();

    AppScreen Open(DailyBonusWeek week)
    {
        var screen = _session.Open(new DailyBonusScreen(_session.Avatars, this, week));
        _session.Analytics.ShowDailyBonus(week.Today, DaysSinceFirstClaim);
        return screen;
    }

    static DailyBonusWeek? Read(DailyBonusStateResponseData response)
    {
        if (response.Rewards is not { Length: > 0 } days || days.Any(day => day.Items is not { Length: > 0 })) return null;
        return new(
            DateTimeOffset.FromUnixTimeSeconds(response.NextClaimDate), Math.Min(response.CurrentDayIndex, days.Length - 1), response.StartGamesCount,
            [.. days.Select(day => new DailyBonusDay(day.DayIndex, day.IsClaimed, day.RegisterRequired, [.. day.Items!.Select(RewardItem.Read)]))]);
    }
}
