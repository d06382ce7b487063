using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Progress;

// The one way to whatever the player claims with a press.
public sealed partial class PlayerProgress
{
    /// <summary>For what a claim has changed. It comes later if the line is slow or gone by now.</summary>
    const double ReadingPatience = 10;

    const double SecondsBetweenReadings = 5;

    /// <summary>The last claim of each kind.</summary>
    readonly Dictionary<(string, object?), Wish> _claims = [];

    readonly Holds _underWay = new();

    /// <summary>From the press until all that was claimed can fly to the player.</summary>
    public bool IsClaiming => _underWay.IsHeld.Value;

    /// <summary>Claims the rewards of the next complete level.</summary>
    public async Task<IReadOnlyList<RewardItem>> ClaimNextAsync()
    {
        var claimed = (int)ClaimedLevel.Value;
        if (claimed >= Levels.Count)
        {
            Log.Error("Can't claim next level for trophy road. All levels already claimed!");
            return [];
        }
        var rewards = await ClaimAsync(new("trophy-road/claim/v2", new() { Source = "trophy_road" })
        {
            MoveOn = _ => ClaimedLevel.Value = Math.Max(ClaimedLevel.Value, (uint)claimed + 1),
            FindRewards = () => [.. Levels.Take((int)ClaimedLevel.Value).Skip(claimed).SelectMany(level => level.Rewards)],
        });
        foreach (var reward in rewards)
            _session.Analytics.PlayerProgressClaim(CurrentLevel.Value, ClaimedLevel.Value, reward.Amount, reward.AnalyticsName);
        return rewards;
    }

    /// <summary>
    /// Claims a reward, and returns what the player has got, once the balance has it too. Nothing else can be pressed meanwhile,
    /// unless that takes long. Without an answer the server says whether it is claimed, so none that gets lost matters.
    /// </summary>
    public async Task<IReadOnlyList<RewardItem>> ClaimAsync(RewardClaim claim)
    {
        using var underWay = _underWay.Take();
        var (wish, percent, known) = (new Wish(), CurrentExpPercent.Value, _session.Wallet.Updates);
        _claims[(claim.Path, claim.Request)] = wish;
        using var report = _session.AwaitReport();
        RewardClaimResponseData? answer;
        bool isRefused;
        Task<IReadOnlyList<RewardItem>> reading;
        using (_session.ShowWaiting())
        {
            answer = await _session.AskAsync(() => _session.Server.AskAsync<RewardClaimResponseData>(claim.Path, claim.Request, wish));
            isRefused = answer is null && wish.IsAnswered;
            if (answer is not null) claim.MoveOn(answer);
            reading = ReadAsync();
            // Whoever has given up needn't wait any more.
            if (!wish.IsAnswered) return [];
            await Keep(Task.WhenAny(reading, App.Clock.Unscaled.Delay(ReadingPatience)));
        }
        // What was refused only because the player has it already comes all the same, unless it is long in coming.
        if (isRefused && !(reading.IsCompleted && (await reading).Count > 0))
            return await _session.AskRetryAsync() ? await ClaimAsync(claim) : [];
        var rewards = await Keep(reading);
        foreach (var reward in rewards.Where(reward => reward.Amount > 0)) Tell(reward, claim.Change, percent);
        return rewards;

        async Task<IReadOnlyList<RewardItem>> ReadAsync()
        {
            var (level, state) = (_updates.UpdateAsync(), Session.TryAsync(claim.Reload));
            // Otherwise it is known, and nobody waits for how things go on.
            if (answer is null) await Task.WhenAll(level, state);
            // Whoever has pressed again meanwhile gets everything from there.
            var found = _claims[(claim.Path, claim.Request)] == wish ? claim.FindRewards() : [];
            if (isRefused && found.Count == 0) return found;
            // The answer doesn't say what that has made of the level.
            if (found.Any(reward => reward.Type == RewardItemType.ExperiencePercent)) await level;
            // The balance comes last, since the counters rise with what flies from there, and so however long it takes.
            while (await _profile.TakeClaimedAsync(answer?.Balance, claim.Change, known) != Outcome.Success)
                await Keep(App.Clock.Unscaled.Delay(SecondsBetweenReadings));
            // For a new avatar.
            _ = Session.TryAsync(_profile.UpdateBalanceAsync);
            return found;
        }
    }

    /// <summary>Of what the balance doesn't tell.</summary>
    void Tell(RewardItem reward, BalanceChange change, float percentBefore)
    {
        if (reward.Type == RewardItemType.Avatar)
        {
            Report(0, 1);
        }
        else if (reward.Type == RewardItemType.Experience)
        {
            PointsWon.Notify((uint)reward.Amount);
        }
        else if (reward.Type == RewardItemType.ExperiencePercent)
        {
            TellGain((float)reward.Amount);
            Report(percentBefore, CurrentExpPercent.Value);
        }

        void Report(double before, double now) => _session.Analytics.CurrencyEarn(
            change.Source ?? "", reward.Amount, reward.AnalyticsName, before, now, change.DailyRewardNum ?? 0);
    }
}
