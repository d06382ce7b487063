using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Rewards;

/// <summary>Something for every day on which the player comes, better from day to day.</summary>
public sealed class DailyBonus : BaseDisposable
{
    const string FirstClaimDateKey = "FIRST_CLAIM_DATE_KEY";

    readonly Session _session;
    readonly PlayerProgress _progress;
    readonly RewardFlights _flights;
    readonly string _group;
    readonly UpdateTimer _updates;
    readonly ObservableValue<DailyBonusWeek?> _week = new();
    DateTimeOffset? _told;

    /// <param name="group">Which bonuses are tried out with this player.</param>
    public DailyBonus(Session session, PlayerProgress progress, RewardFlights flights, string group)
    {
        (_session, _progress, _flights, _group) = (session, progress, flights, group);
        // None comes by itself, but one that fails is tried again.
        _updates = Own(new UpdateTimer(double.PositiveInfinity, session.IsInMenu, LoadAsync));
    }

    /// <summary>Empty until there is one.</summary>
    public ReadOnlyObservableValue<DailyBonusWeek?> Week => _week;

    /// <summary>The player has opened the bonus by themselves, and is done with it.</summary>
    public ReactiveTrigger Left { get; } = new();

    int DaysSinceFirstClaim
    {
        get
        {
            var first = _session.Storage.Load(FirstClaimDateKey, -1);
            return first < 0 ? 0 : (int)(App.Clock.UtcNow - DateTimeOffset.FromUnixTimeSeconds(first)).TotalDays;
        }
    }

    public async Task LoadAsync() =>
        Apply(await Keep(_session.Server.AskAsync<DailyBonusStateResponseData>("daily-bonus/get-state", new { abgroup = _group })));

    /// <summary>Shows the bonus once when there is a new one, and ends when the player is done with it.</summary>
    public async Task TellAsync()
    {
        if (_week.Value is not { } week || week.GamesNeeded > _session.Player.GamesCount.Value) return;
        if (week.NextClaim > App.Clock.UtcNow || week.Days.All(day => day.IsClaimed) || _told == week.NextClaim) return;
        _told = week.NextClaim;
        await Open(week).Closed;
    }

    public async void Show()
    {
        if (_week.Value is not { } week) return;
        await Keep(Open(week).Closed);
        Left.Notify();
    }

    /// <summary>Today's, once it is open, and what players with a confirmed address have missed.</summary>
    public IReadOnlyList<DailyBonusDay> FindOpenDays()
    {
        if (_week.Value is not { } week) return [];
        var (isOpen, hasEmail) = (week.NextClaim <= App.Clock.UtcNow, _session.Player.EmailValidated.Value);
        return [.. week.Days.Where(day => !day.IsClaimed && (day.Index == week.Today ? IsTodayOpen(day) : hasEmail && day.Index < week.Today))];

        bool IsTodayOpen(DailyBonusDay today) => isOpen && (hasEmail || !today.NeedsEmail);
    }

    /// <summary>Claims what is open, and ends when it has arrived. False when there was nothing.</summary>
    /// <param name="from">Where each of their rewards is shown.</param>
    public async Task<bool> ClaimAsync(IReadOnlyList<DailyBonusDay> days, IReadOnlyList<Node> from)
    {
        if (_week.Value is not { } week) return false;
        var number = week.Today + 1;
        var rewards = await _progress.ClaimAsync(new("daily-bonus/claim", new() { Source = "daily_reward", DailyRewardNum = (uint)number })
        {
            MoveOn = answer => _week.Value = week.After(days, DateTimeOffset.FromUnixTimeSeconds(answer.NextClaimDate)),
            Reload = _updates.UpdateAsync,
            FindRewards = () => [.. days.Where(day => week.IsClaimed(day, _week.Value)).SelectMany(day => day.Rewards)],
        });
        if (rewards.Count == 0) return false;
        if (_session.Storage.Load(FirstClaimDateKey, -1) < 0) _session.Storage.Save(FirstClaimDateKey, (int)App.Clock.UtcNow.ToUnixTimeSeconds());
        foreach (var reward in rewards) _session.Analytics.ClaimDailyBonus(number, DaysSinceFirstClaim, reward.AnalyticsName, reward.Amount);
        await _flights.FlyAsync(rewards, from);
        return true;
    }

    /// <summary>Takes over how things stand. What can't be read leaves the last week to look at.</summary>
    internal void Apply(DailyBonusStateResponseData answer)
    {
        if (RewardReading.TryRead("\"Daily Rewards\"", () => Read(answer)) is { } week) _week.Value = week;
    }

    protected override void OnDispose() => _week.Dispose();

    AppScreen Open(DailyBonusWeek week)
    {
        var screen = _session.Open(new DailyBonusScreen(_session.Avatars, this, week));
        _session.Analytics.ShowDailyBonus(week.Today, DaysSinceFirstClaim);
        return screen;
    }

    static DailyBonusWeek? Read(DailyBonusStateResponseData answer)
    {
        if (answer.Rewards is not { Length: > 0 } days || days.Any(day => day.Items is not { Length: > 0 })) return null;
        return new(
            DateTimeOffset.FromUnixTimeSeconds(answer.NextClaimDate), Math.Min(answer.CurrentDayIndex, days.Length - 1), answer.StartGamesCount,
            [.. days.Select(day => new DailyBonusDay(day.DayIndex, day.IsClaimed, day.RegisterRequired, [.. day.Items!.Select(RewardItem.Read)]))]);
    }
}
