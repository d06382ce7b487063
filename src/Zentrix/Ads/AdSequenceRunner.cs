using Velkor.Framework.Utilities;
using Velkor.Zentrix.Analytics;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;
using static Velkor.Zentrix.Ads.AdStatus;

namespace Velkor.Zentrix.Ads;

/// <summary>
/// Shows a sequence of ads, one sequence at a time. The player can cancel if an ad takes long to load. Watched ads are reported to the
/// server and to analytics.
/// </summary>
public sealed class AdSequenceRunner : BaseDisposable
{
    const double FirstRequestDelaySeconds = 1;
    const double SecondsBetweenRequests = 3;
    const double SecondsUntilCancelable = 15;

    readonly Session _session;
    readonly AdService _ads;
    AdInfo _ad;
    double _start;
    double _pausedAt;
    bool _isWaiting;

    public AdSequenceRunner(Session session, AdService ads)
    {
        (_session, _ads) = (session, ads);
        Own(App.Lifecycle.IsPaused.SubscribeToChanges(OnPaused));
    }

    /// <summary>Returns the pass ID of the current tournament game, or null. Set by the tournaments.</summary>
    public Func<string?> FindTournamentPassId { private get; set; } = () => null;

    double SecondsWaited => App.Clock.RealTime - _start;

    /// <summary>Returns the number of watched ads. It is lower than the total if an ad failed or the player canceled.</summary>
    public async Task<uint> WatchAsync(AdSequence sequence, string placement)
    {
        if (sequence.TotalCount == 0) return 0;
        var screen = _session.Open(new AdSequenceScreen(sequence.TotalCount));
        var watched = 0u;
        while (watched < sequence.TotalCount)
        {
            _ad = new(watched + 1, sequence.SourceType, FindTournamentPassId(), sequence.Type.ToSnakeCase(), placement);
            var result = await ShowAsync(sequence.Type, screen);
            if (result.Status == Success)
            {
                watched++;
                var reporting = ReportWatchedAsync(_ad, result.Stats);
                // Don't wait for the server after the last ad.
                if (watched < sequence.TotalCount) await reporting;
            }
            else if (!await AskToRetryAsync(result.Status, sequence.RetryAllowed))
            {
                break;
            }
        }
        screen.Close();
        return watched;
    }

    /// <summary>Retries until an ad is ready, and shows it. Returns without one if the player cancels.</summary>
    async Task<AdResult> ShowAsync(AdType type, AdSequenceScreen screen)
    {
        _start = App.Clock.RealTime;
        screen.ShowLoading(_ad.Number);
        await WhileAlive(App.Clock.Unscaled.Delay(FirstRequestDelaySeconds));
        while (true)
        {
            var result = await WhileAlive(_ads.ShowAsync(type, stats => OnOpened(type, stats)));
            _isWaiting = result.Status == NotReady;
            if (!_isWaiting) return result;

            for (var sinceRequest = 0f; sinceRequest < SecondsBetweenRequests; sinceRequest += App.Clock.UnscaledDeltaTime)
            {
                await WhileAlive(App.Clock.Unscaled.Delay());
                screen.AllowCancel(Math.Round(SecondsWaited) >= SecondsUntilCancelable);
                if (!screen.IsCanceled) continue;
                _isWaiting = false;
                ReportWaiting("close_btn", SecondsWaited);
                return result;
            }
        }
    }

    /// <summary>Explains why no ad was watched. Returns true to retry.</summary>
    async Task<bool> AskToRetryAsync(AdStatus status, bool retryAllowed)
    {
        if (status != NotReady) _session.Analytics.AdShowFailed(_ad, status.ToSnakeCase());
        if (retryAllowed)
        {
            NoticePopup question = status is Skip or NotReady ? new AdsWarningScreen() : new NoAdsTryAgainScreen();
            return await WhileAlive(_session.Open(question).Answer);
        }
        // Players who closed the ad themselves need no message.
        if (status is not (NotReady or Skip)) _session.Open(new NoAdsScreen());
        return false;
    }

    async Task ReportWatchedAsync(AdInfo ad, AdvertisementWatchStats stats)
    {
        var key = new IdempotencyKey();
        if (!await _session.WithRetryPromptAsync(() => _session.Server.RequestAsync("ads/watch", new { stats.Revenue }, key))) return;
        var player = _session.Player;
        player.AdsViewed.Value++;
        player.LifetimeAdsRevenue.Value += stats.Revenue;
        _session.Analytics.AdWatchFinish(ad, stats, player.LifetimeAdsRevenue.Value);
    }

    void OnOpened(AdType type, AdvertisementWatchStats stats)
    {
        _isWaiting = false;
        ReportWaiting("ad_loaded", type == AdType.Rewarded ? SecondsWaited : 0);
        _session.Analytics.AdWatchStart(_ad, stats, _session.Player.LifetimeAdsRevenue.Value);
    }

    // Time in the background doesn't count as waiting.
    void OnPaused(bool isPaused)
    {
        if (!_isWaiting) return;
        if (isPaused)
        {
            _pausedAt = App.Clock.RealTime;
            ReportWaiting("lost_focus", SecondsWaited);
        }
        else
        {
            _start += App.Clock.RealTime - _pausedAt;
        }
    }

    void ReportWaiting(string reason, double seconds) => _session.Analytics.AdWaitingTime(_ad, reason, seconds);
}
