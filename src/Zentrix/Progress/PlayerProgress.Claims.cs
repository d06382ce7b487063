using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Progress;

// All rewards that the player claims with a button go through here.
public sealed partial class PlayerProgress
{
    /// <summary>
    /// Maximum time for which input stays blocked after a claim, while the new state is reloaded. The reload then continues in the
    /// background.
    /// </summary>
    const double ReloadTimeoutSeconds = 10;

    const double SecondsBetweenRetries = 5;

    /// <summary>The idempotency key of the latest claim, per path and request.</summary>
    readonly Dictionary<(string, object?), IdempotencyKey> _claims = [];

    readonly ReferenceCount _activeClaims = new();

    /// <summary>True from the button press until the rewards can be animated.</summary>
    public bool IsClaiming => _activeClaims.IsHeld.Value;

    /// <summary>Claims the rewards of the next completed level.</summary>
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
            MarkClaimed = _ => ClaimedLevel.Value = Math.Max(ClaimedLevel.Value, (uint)claimed + 1),
            FindRewards = () => [.. Levels.Take((int)ClaimedLevel.Value).Skip(claimed).SelectMany(level => level.Rewards)],
        });
        foreach (var reward in rewards)
            _session.Analytics.PlayerProgressClaim(CurrentLevel.Value, ClaimedLevel.Value, reward.Amount, reward.AnalyticsName);
        return rewards;
    }

    /// <summary>
    /// Claims a reward. Returns what the player received, after the balance was updated. Input is blocked meanwhile, up to a timeout. If
    /// the response is lost, the reloaded state shows whether the claim succeeded.
    /// </summary>
    public async Task<IReadOnlyList<RewardItem>> ClaimAsync(RewardClaim claim)
    {
        using var activeClaim = _activeClaims.Acquire();
        var (key, percent, walletUpdates) = (new IdempotencyKey(), CurrentExpPercent.Value, _session.Wallet.UpdateCount);
        _claims[(claim.Path, claim.Request)] = key;
        using var report = _session.DeferReports();
        RewardClaimResponseData? response;
        bool isRefused;
        Task<IReadOnlyList<RewardItem>> reload;
        using (_session.ShowWaiting())
        {
            response = await _session.WithRetryPromptAsync(() => _session.Server.RequestAsync<RewardClaimResponseData>(claim.Path, claim.Request, key));
            isRefused = response is null && key.IsCompleted;
            if (response is not null) claim.MarkClaimed(response);
            reload = ReloadAsync();
            // The player has canceled the retry, so don't wait.
            if (!key.IsCompleted) return [];
            await WhileAlive(Task.WhenAny(reload, App.Clock.Unscaled.Delay(ReloadTimeoutSeconds)));
        }
        // The server may refuse a claim because an earlier attempt succeeded. Offer a retry only if the reloaded state doesn't confirm that
        // in time.
        if (isRefused && !(reload.IsCompleted && (await reload).Count > 0))
            return await _session.AskRetryAsync() ? await ClaimAsync(claim) : [];
        var rewards = await WhileAlive(reload);
        foreach (var reward in rewards.Where(reward => reward.Amount > 0)) ReportReward(reward, claim.Change, percent);
        return rewards;

        async Task<IReadOnlyList<RewardItem>> ReloadAsync()
        {
            var (level, state) = (_updates.UpdateAsync(), Session.TryAsync(claim.Reload));
            // After a success the new state is known, so don't wait for the reload.
            if (response is null) await Task.WhenAll(level, state);
            // If the same reward was claimed again meanwhile, the later call returns the rewards.
            var claimed = _claims[(claim.Path, claim.Request)] == key ? claim.FindRewards() : [];
            if (isRefused && claimed.Count == 0) return claimed;
            // The response lacks the new level, so wait for the reload.
            if (claimed.Any(reward => reward.Type == RewardItemType.ExperiencePercent)) await level;
            // Update the balance last, because the counters animate from it. Retried until it succeeds.
            while (await _profile.ApplyClaimAsync(response?.Balance, claim.Change, walletUpdates) != Outcome.Success)
                await WhileAlive(App.Clock.Unscaled.Delay(SecondsBetweenRetries));
            // Reloads the inventory, which may have a new avatar.
            _ = Session.TryAsync(_profile.UpdateBalanceAsync);
            return claimed;
        }
    }

    /// <summary>Reports rewards that aren't part of the balance: avatars and experience.</summary>
    void ReportReward(RewardItem reward, BalanceChange change, float percentBefore)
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
            ReportGain((float)reward.Amount);
            Report(percentBefore, CurrentExpPercent.Value);
        }

        void Report(double before, double now) => _session.Analytics.CurrencyEarn(
            change.Source ?? "", reward.Amount, reward.AnalyticsName, before, now, change.DailyRewardNum ?? 0);
    }
}
