/*
 * Runs a row of advertisements as a loop: ShowMultipleAdsAsync opens the screen,
 * ShowSingleAdInRowAsync makes one try, and its WATCHED, RETRY or EXIT decides whether the row
 * moves on, repeats the same place or ends. A try asks for an advertisement after a short delay
 * and, if none is ready, polls in WaitForAdAsync until one comes or the player gives up. A watched
 * advertisement is committed to the server, and only then added to the totals and reported as
 * finished. The event handlers read and change the same _ad, _adIndex, _adStart and
 * _isWaitingForAd as the loop, so a second row started meanwhile would overwrite them.
 */
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions.Analytics;
using static Velkor.Zentrix.Ads.SingleAdInRowResult;

namespace Velkor.Zentrix.Ads;

/// <summary>
/// Lets the player watch a row of advertisements: it waits for each, offers a way out when that takes long or fails, and
/// tells the server and analytics what was watched. One row at a time.
/// </summary>
public sealed class ZentrixAdvertisementService : BaseDisposable
{
    readonly Ctx _ctx;
    readonly AdvertisingApiClient _apiClient;
    Ad _ad;
    /// <summary>
    /// How many of this row have been watched, and so the zero-based place of the current one.
    /// Screen and analytics count from 1, hence the + 1 wherever it is passed on.
    /// </summary>
    uint _adIndex;
    /// <summary>
    /// When the current try began, moved forward by time spent in other programs.
    /// </summary>
    double _adStart;
    /// <summary>
    /// Set only while WaitForAdAsync polls. Clearing it is how StopWaiting ends the polling, and
    /// how an opened advertisement makes the pause and close handlers do nothing.
    /// </summary>
    bool _isWaitingForAd;
    double _leftAt;

    public readonly record struct Ctx
    {
        public required AdvertisementSettings advertisementSettings { get; init; }
        public required ServerConnection server { get; init; }

        /// <summary>Of the tournament game in progress; null when there is none.</summary>
        public required ReadOnlyObservableValue<string?> tournamentPassId { get; init; }

        public required AdvertisementService advertisement { get; init; }
        public required ObservableValue<uint> adsViewed { get; init; }
        public required ObservableValue<double> lifetimeAdsRevenue { get; init; }
        public required IReadOnlyReactiveEvent<AdvertisementWatchStats> rewardedAdvertisementOpenedEvent { get; init; }
        public required IReadOnlyReactiveEvent<AdvertisementWatchStats> interstitialAdvertisementOpenedEvent { get; init; }
        public required ObservableValue<MultipleAdsShowScreenData> multipleAdsShowScreenData { get; init; }
        public required ObservableCommand showMultipleAdsShowScreenCommand { get; init; }
        public required ObservableCommand closeMultipleAdsShowScreenCommand { get; init; }

        /// <summary>The player gives up waiting.</summary>
        public required ReadOnlyObservableCommand manuallyCloseMultipleAdsShowScreenCommand { get; init; }

        public required ObservableCommand showNoAdsScreenCommand { get; init; }
        public required ReactiveEvent<Action<AdsPopupScreenResult>> showNoAdsScreenWithRetryEvent { get; init; }
        public required ReactiveEvent<Action<AdsPopupScreenResult>> showWarningAdsScreenWithRetryEvent { get; init; }

        /// <summary>A watched advertisement couldn't be told to the server; the callback tries again.</summary>
        public required ReactiveEvent<Action> showNoInternetConnectionScreenEvent { get; init; }

        public required ZentrixAnalyticsService analytics { get; init; }
    }

    /// <summary>What analytics wants to know about an advertisement, also when the next one is on by then.</summary>
    readonly record struct Ad(string? SourceType, string Type, string Placement, string? TournamentPassId);

    public ZentrixAdvertisementService(Ctx ctx)
    {
        _ctx = ctx;
        _apiClient = new(ctx.server);
        AddUnsafe(App.Lifecycle.IsPaused.SubscribeToChanges(OnPaused));
        AddUnsafe(ctx.manuallyCloseMultipleAdsShowScreenCommand.Subscribe(StopWaiting));
        // Waited is read when the advertisement opens, not here, and includes the request delay.
        // Interstitials report 0 instead.
        AddUnsafe(ctx.rewardedAdvertisementOpenedEvent.Subscribe(stats => OnAdOpened(stats, Waited)));
        AddUnsafe(ctx.interstitialAdvertisementOpenedEvent.Subscribe(stats => OnAdOpened(stats, 0)));
    }

    double Waited => App.Clock.RealTime - _adStart;

    /// <summary>Returns how many were watched when all were, or when the player left.</summary>
    public async Task<uint> ShowMultipleAdsAsync(MultipleAdsWatchData watchData, string placement)
    {
        // Returns before the screen is opened, so there is nothing to close.
        if (watchData.totalCount == 0) return 0;
        _adIndex = 0;
        _ctx.multipleAdsShowScreenData.Value = new(1, watchData.totalCount, closeButtonEnabled: false);
        _ctx.showMultipleAdsShowScreenCommand.Execute();
        while (_adIndex < watchData.totalCount)
        {
            // The player needn't wait for the server once the last one is over.
            var isLast = _adIndex + 1 == watchData.totalCount;
            var result = await ShowSingleAdInRowAsync(watchData, placement, skipAwaitCommitResult: isLast);
            if (result == EXIT) break;
            // After the first of three, _adIndex becomes 1 and the screen shows 2. RETRY changes
            // neither, so the next turn tries the same place again.
            if (result == WATCHED) ShowNumber(++_adIndex + 1);
        }
        _ctx.closeMultipleAdsShowScreenCommand.Execute();
        return _adIndex;
    }

    async Task<SingleAdInRowResult> ShowSingleAdInRowAsync(MultipleAdsWatchData watchData, string placement, bool skipAwaitCommitResult)
    {
        // The pass id is read once per try, so the start and finish events of an advertisement
        // agree even if the tournament game ends in between.
        _ad = new(watchData.sourceType, Lower(watchData.type), placement, _ctx.tournamentPassId.Value);
        _adStart = App.Clock.RealTime;
        // An earlier try may have left the close button enabled.
        AllowToClose(false);
        await Keep(App.Clock.Unscaled.Delay(_ctx.advertisementSettings.AdRequestDelay));

        var result = await ShowAdInternalAsync(watchData.type, skipAwaitCommitResult);
        if (result == AdvertisementShowStatus.NOT_READY)
        {
            _isWaitingForAd = true;
            result = await WaitForAdAsync(watchData.type, skipAwaitCommitResult);
            // The wait can also end with a failure, without an advertisement having opened, and
            // then the flag is still set.
            _isWaitingForAd = false;
            if (IsDisposed) return EXIT;
            // Still NOT_READY means that the waiting was stopped, which isn't reported as a failed
            // show.
            if (result == AdvertisementShowStatus.NOT_READY) return watchData.retryAllowed ? Read(await ShowAdsWarningPopupScreenAsync()) : EXIT;
        }
        if (result == AdvertisementShowStatus.SUCCESS) return WATCHED;

        _ctx.analytics.AdShowFailed(Lower(result), _ad.TournamentPassId, _ad.Type, _ad.Placement);
        // A skipped advertisement gets the warning only if a retry is allowed; otherwise it ends
        // on the same screen as the other failures.
        return Read(result == AdvertisementShowStatus.SKIP && watchData.retryAllowed
            ? await ShowAdsWarningPopupScreenAsync()
            : await ShowNoAdsPopupScreenAsync(watchData.retryAllowed));
    }

    /// <summary>Asks again and again. It comes back without an advertisement when the player has had enough.</summary>
    async Task<AdvertisementShowStatus> WaitForAdAsync(AdvertisementType type, bool skipAwaitCommitResult)
    {
        // A request has just failed when this method starts, so the next one comes after a full
        // interval.
        var sinceRequest = 0f;
        while (true)
        {
            await App.Clock.Unscaled.Delay();
            if (IsDisposed || !_isWaitingForAd) return AdvertisementShowStatus.NOT_READY;
            sinceRequest += App.Clock.UnscaledDeltaTime;
            if (sinceRequest >= _ctx.advertisementSettings.AdRequestTimerInterval)
            {
                sinceRequest = 0;
                var result = await ShowAdInternalAsync(type, skipAwaitCommitResult);
                if (result != AdvertisementShowStatus.NOT_READY) return result;
            }
            else if (Math.Round(Waited) >= _ctx.advertisementSettings.AdMandatoryWaitingTime)
            {
                // Rounding allows this up to half a second early: with a mandatory time of 10, a
                // wait of 9.6 seconds counts as 10. The polling goes on afterwards, so an
                // advertisement can still open.
                AllowToClose(true);
            }
        }
    }

    async Task<AdvertisementShowStatus> ShowAdInternalAsync(AdvertisementType type, bool skipAwaitCommitResult)
    {
        var result = await Keep(_ctx.advertisement.ShowAdvertisementAsync(type));
        if (result.showStatus != AdvertisementShowStatus.SUCCESS) return result.showStatus;
        // The advertisement and its number are passed along, because a commit that isn't awaited
        // may finish after _adIndex has moved on.
        var commit = CommitAdWatchAsync(_ad, _adIndex + 1, result.stats);
        // Awaiting holds the next advertisement back until the server has counted this one.
        if (!skipAwaitCommitResult) await commit;
        return result.showStatus;
    }

    /// <summary>Counts the advertisement once the server has, however long that takes.</summary>
    async Task CommitAdWatchAsync(Ad ad, uint number, AdvertisementWatchStats stats)
    {
        // Made once, outside the loop, so that each retry carries the same key. If the server
        // counted the first try but its answer got lost, the repeat can be recognised; a new key
        // per try would look like another watch.
        var key = new IdempotencyKey();
        while (!await TryCommitAsync(stats.revenue, key))
        {
            var retry = new TaskCompletionSource();
            // SetResult throws when called a second time, so the screen must call back only once.
            _ctx.showNoInternetConnectionScreenEvent.Notify(retry.SetResult);
            await Keep(retry.Task);
        }
        _ctx.adsViewed.Value++;
        // Added before the event is sent, so the finish event includes this advertisement while
        // the start event doesn't: with 1.50 so far and a revenue of 0.02, they report 1.50 and
        // 1.52.
        _ctx.lifetimeAdsRevenue.Value += stats.revenue;
        _ctx.analytics.AdWatchFinish(number, stats, _ctx.lifetimeAdsRevenue.Value, ad.SourceType, ad.TournamentPassId, ad.Type, ad.Placement);
    }

    async Task<bool> TryCommitAsync(double revenue, IdempotencyKey key)
    {
        try
        {
            // Any exception becomes false, which makes CommitAdWatchAsync ask the player to try
            // again.
            await Keep(_apiClient.CommitAdWatch(revenue, key));
            return true;
        }
        catch
        {
            // The client has logged why.
            return false;
        }
    }

    async Task<AdsPopupScreenResult> ShowAdsWarningPopupScreenAsync()
    {
        var answer = new TaskCompletionSource<AdsPopupScreenResult>();
        // The row stands still until the screen passes its answer to the callback.
        _ctx.showWarningAdsScreenWithRetryEvent.Notify(answer.SetResult);
        return await Keep(answer.Task);
    }

    async Task<AdsPopupScreenResult> ShowNoAdsPopupScreenAsync(bool retryAllowed)
    {
        if (!retryAllowed)
        {
            _ctx.showNoAdsScreenCommand.Execute();
            // The answer is given without waiting for the screen to be closed, so the row ends at
            // once.
            return AdsPopupScreenResult.EXIT;
        }
        var answer = new TaskCompletionSource<AdsPopupScreenResult>();
        _ctx.showNoAdsScreenWithRetryEvent.Notify(answer.SetResult);
        return await Keep(answer.Task);
    }

    void OnAdOpened(AdvertisementWatchStats stats, double waited)
    {
        _isWaitingForAd = false;
        ReportWaiting("ad_loaded", waited);
        _ctx.analytics.AdWatchStart(
            _adIndex + 1, stats, _ctx.lifetimeAdsRevenue.Value, _ad.SourceType, _ad.TournamentPassId, _ad.Type, _ad.Placement);
    }

    // Time spent in other programs is no waiting.
    void OnPaused(bool isPaused)
    {
        if (!_isWaitingForAd) return;
        if (isPaused)
        {
            _leftAt = App.Clock.RealTime;
            ReportWaiting("lost_focus", Waited);
        }
        else
        {
            // Moves the start by the time away. With a start at 100, leaving at 110 and returning
            // at 150, the start becomes 140, so at 155 the player has waited 15 seconds, not 55.
            _adStart += App.Clock.RealTime - _leftAt;
        }
    }

    void StopWaiting()
    {
        if (!_isWaitingForAd) return;
        _isWaitingForAd = false;
        ReportWaiting("close_btn", Waited);
    }

    void ReportWaiting(string reason, double seconds) =>
        _ctx.analytics.AdWaitingTime(reason, _ad.Placement, seconds, _ad.SourceType, _ad.TournamentPassId, _ad.Type);

    void ShowNumber(uint number) => _ctx.multipleAdsShowScreenData.Value = _ctx.multipleAdsShowScreenData.Value with { watchNumber = number };

    void AllowToClose(bool isAllowed) =>
        _ctx.multipleAdsShowScreenData.Value = _ctx.multipleAdsShowScreenData.Value with { closeButtonEnabled = isAllowed };

    /// <summary>
    /// Only TRY_AGAIN continues the row; any other answer ends it.
    /// </summary>
    static SingleAdInRowResult Read(AdsPopupScreenResult answer) => answer == AdsPopupScreenResult.TRY_AGAIN ? RETRY : EXIT;

    static string Lower<T>(T value) where T : struct, Enum => value.ToString().ToLowerInvariant();
}
