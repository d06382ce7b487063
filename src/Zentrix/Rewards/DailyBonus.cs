using Velkor.Zentrix.Net;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Rewards;

/// <summary>Something for every day on which the player comes, better from day to day.</summary>
/// <param name="group">Which bonuses are tried out with this player.</param>
public sealed class DailyBonus(Session session, RewardFlights flights, string group) : BaseDisposable
{
    const string FIRST_CLAIM_DATE_KEY = "FIRST_CLAIM_DATE_KEY";
    const int LAST_DAY_OF_WEEK_INDEX = 6;
    const int NeverTold = -1;

    readonly ObservableValue<DailyBonusWeek?> _week = new();
    Wish _claim = new();
    UpdateTimer? _updates;
    int _told = NeverTold;
    bool _isOutdated;

    /// <summary>Empty until there is one.</summary>
    public ReadOnlyObservableValue<DailyBonusWeek?> Week => _week;

    /// <summary>The player has opened the bonus by themselves, and is done with it.</summary>
    public ReactiveTrigger Left { get; } = new();

    int DaysSinceFirstClaim
    {
        get
        {
            var first = session.Storage.Load(FIRST_CLAIM_DATE_KEY, -1);
            return first < 0 ? 0 : (int)(App.Clock.UtcNow - DateTimeOffset.FromUnixTimeSeconds(first)).TotalDays;
        }
    }

    public async Task LoadAsync()
    {
        await UpdateAsync();
        // None comes by itself, but one that fails is tried again.
        _updates ??= AddUnsafe(new UpdateTimer(double.PositiveInfinity, session.IsInMenu, UpdateAsync));
    }

    /// <summary>Shows the bonus once when there is a new one, and ends when the player is done with it.</summary>
    public async Task TellAsync()
    {
        if (_isOutdated || _week.Value is not { } week || week.GamesNeeded > session.Player.GamesCount.Value) return;
        if (week.NextClaim > App.Clock.UtcNow || week.Days.All(day => day.IsClaimed) || _told == week.Today) return;
        _told = week.Today;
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
        if (_isOutdated || _week.Value is not { } week) return [];
        var (isOpen, hasEmail) = (week.NextClaim <= App.Clock.UtcNow, session.Player.EmailValidated.Value);
        return [.. week.Days.Where(day => !day.IsClaimed && (day.Index == week.Today ? IsTodayOpen(day) : hasEmail && day.Index < week.Today))];

        bool IsTodayOpen(DailyBonusDay today) => isOpen && (hasEmail || !today.NeedsEmail);
    }

    /// <summary>Claims what is open, and ends when it has arrived. After a refusal the server says anew how things stand.</summary>
    /// <param name="days">The open ones.</param>
    /// <param name="from">Where each of their rewards is shown.</param>
    public async Task<bool> ClaimAsync(IReadOnlyList<DailyBonusDay> days, IReadOnlyList<Node> from)
    {
        if (_isOutdated || _week.Value is not { } week) return false;
        var claim = _claim = _claim.For(week.Today);
        var answer = await session.AskAsync(() => session.Server.AskAsync<DailyBonusClaimResponseData>("daily-bonus/claim", wish: claim));
        if (answer is null)
        {
            Renew();
            return false;
        }

        var hasToday = days.Any(day => day.Index == week.Today);
        _week.Value = week with
        {
            NextClaim = DateTimeOffset.FromUnixTimeSeconds(answer.next_claim_date),
            Today = hasToday ? week.Today + 1 : week.Today,
            Days = [.. week.Days.Select(day => days.Any(claimed => claimed.Index == day.Index) ? day with { IsClaimed = true } : day)],
        };
        if (session.Storage.Load(FIRST_CLAIM_DATE_KEY, -1) < 0) session.Storage.Save(FIRST_CLAIM_DATE_KEY, (int)App.Clock.UtcNow.ToUnixTimeSeconds());
        var rewards = days.SelectMany(day => day.Rewards).ToList();
        await flights.ReceiveAsync(answer.balance, claim, rewards, from, "daily_reward", (uint)week.Today + 1);
        foreach (var reward in rewards)
            session.Analytics.ClaimDailyBonus(week.Today + 1, DaysSinceFirstClaim, reward.AnalyticsName, reward.Amount);

        // Only the server knows what comes after the week, whether a missed day moves it on, and what an old answer means now.
        if (week.Today + 1 >= LAST_DAY_OF_WEEK_INDEX || !hasToday || claim.IsRepeated) Renew();
        return true;
    }

    /// <summary>Takes over how things stand. What can't be read leaves the last week to look at, but nothing to claim.</summary>
    internal void Apply(DailyBonusStateResponseData answer)
    {
        if (OfferReading.TryRead("\"Daily Rewards\"", () => Read(answer)) is not { } week) return;
        // It counts what was claimed without an answer, so the next claim is another one.
        (_isOutdated, _told, _claim) = (false, NeverTold, new());
        _week.Value = week;
    }

    protected override void OnDispose() => _week.Dispose();

    AppScreen Open(DailyBonusWeek week)
    {
        var screen = session.Open(new DailyBonusScreen(session.Avatars, this, week));
        session.Analytics.ShowDailyBonus(week.Today, DaysSinceFirstClaim);
        return screen;
    }

    /// <summary>Nothing is claimed until the server has said how things stand.</summary>
    void Renew()
    {
        _isOutdated = true;
        _updates?.Update();
    }

    async Task UpdateAsync() =>
        Apply(await Keep(session.Server.AskAsync<DailyBonusStateResponseData>("daily-bonus/get-state", new { abgroup = group })));

    static DailyBonusWeek? Read(DailyBonusStateResponseData answer)
    {
        if (answer.rewards is not { Length: > 0 } days || days.Any(day => day.items is not { Length: > 0 })) return null;
        return new(
            DateTimeOffset.FromUnixTimeSeconds(answer.next_claim_date), Math.Min(answer.current_day_index, days.Length - 1), answer.start_games_count,
            [.. days.Select(day => new DailyBonusDay(day.day_index, day.is_claimed, day.register_required, [.. day.items!.Select(RewardItem.Read)]))]);
    }
}
