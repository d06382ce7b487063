using Velkor.Zentrix.Account.Api;
using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Sessions.Storage;

namespace Velkor.Zentrix.RateUs;

/// <summary>
/// Decides when to ask: after the first tournament with a prize, then after every five more, until the player has rated
/// us or told us what is wrong.
/// </summary>
public sealed class RateUsPm : BaseDisposable
{
    const int BAD_REVIEW_STARS = 3;
    const int COMPLETE_TOURNAMENTS_STEP = 5;

    const string RATE_US_FEEDBACK_SENT = "RATE_US_FEEDBACK_SENT";
    const string RATE_US_FIRST_TIME_SHOWN = "RATE_US_FIRST_TIME_SHOWN";
    const string RATE_US_START_COMPLETED_TOURNAMENTS_SAVED = "RATE_US_START_COMPLETED_TOURNAMENTS_SAVED";
    const string RATE_US_START_COMPLETED_TOURNAMENTS_COUNT = "RATE_US_START_COMPLETED_TOURNAMENTS_COUNT";
    const string RATE_US_LAST_SHOWN_COUNT = "RATE_US_LAST_SHOWN_COUNT";

    readonly Ctx _ctx;
    int _appStarsReview;

    public readonly record struct Ctx
    {
        public required ProfileApiClient apiClient { get; init; }
        public required ReactiveEvent<Action> showNoInternetConnectionScreenEvent { get; init; }
        public required ReadOnlyObservableValue<bool> onboardingCompleted { get; init; }
        public required ReadOnlyObservableValue<bool> tutorialThirdGameScreenShown { get; init; }
        public required ReadOnlyObservableValue<MiscGroupConfig?> miscAbGroupConfig { get; init; }
        public required ReadOnlyObservableCommand<int> rateUsWithResultCommand { get; init; }
        public required ReadOnlyObservableCommand<string> rateUsFeedbackWithResultCommand { get; init; }
        public required ReactiveTrigger rateUsScreenCompleteTrigger { get; init; }
        public required ReadOnlyObservableList<ActivityData> historyActivities { get; init; }
        public required Action showStoreReview { get; init; }
        public required Action showRateUsScreen { get; init; }
        public required ReadOnlyObservableCommand closeRateUsScreen { get; init; }
        public required Action<int> showFeedbackScreen { get; init; }
        public required Action showFeedbackSendScreen { get; init; }
        public required IReadOnlyReactiveTrigger tryShowRateUsTrigger { get; init; }
        public required IKeyValueStorage keyValueStorage { get; init; }
    }

    public RateUsPm(Ctx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.tryShowRateUsTrigger.Subscribe(() =>
        {
            if (!TryShowRateUsScreen()) ctx.rateUsScreenCompleteTrigger.Notify();
        }));
        AddUnsafe(ctx.closeRateUsScreen.Subscribe(ctx.rateUsScreenCompleteTrigger.Notify));
        AddUnsafe(ctx.rateUsWithResultCommand.Subscribe(OnAppRatedListener));
        AddUnsafe(ctx.rateUsFeedbackWithResultCommand.Subscribe(SendRateUsFeedbackAsync));
    }

    bool TryShowRateUsScreen()
    {
        var storage = _ctx.keyValueStorage;
        var mayAsk = _ctx is { miscAbGroupConfig.Value.rateUs.enabled: true, onboardingCompleted.Value: true, tutorialThirdGameScreenShown.Value: true };
        if (!mayAsk || storage.Load(RATE_US_FEEDBACK_SENT, false)) return false;

        var completed = _ctx.historyActivities.Count(IsRewardedTournament);
        if (!storage.Load(RATE_US_START_COMPLETED_TOURNAMENTS_SAVED, false))
        {
            storage.Save(RATE_US_START_COMPLETED_TOURNAMENTS_SAVED, true);
            storage.Save(RATE_US_START_COMPLETED_TOURNAMENTS_COUNT, completed);
        }

        var count = completed - storage.Load(RATE_US_START_COMPLETED_TOURNAMENTS_COUNT, 0);
        var sinceLastTime = count - storage.Load(RATE_US_LAST_SHOWN_COUNT, 0);
        var isFirstTime = !storage.Load(RATE_US_FIRST_TIME_SHOWN, false);
        if (count <= 0 || (!isFirstTime && sinceLastTime < COMPLETE_TOURNAMENTS_STEP)) return false;

        _ctx.showRateUsScreen();
        storage.Save(RATE_US_LAST_SHOWN_COUNT, count);
        storage.Save(RATE_US_FIRST_TIME_SHOWN, true);
        return true;
    }

    static bool IsRewardedTournament(ActivityData activity) =>
        activity is { type: ActivityType.BLOCKS_TOURNAMENT or ActivityType.MATCH3_TOURNAMENT, reward: { tokens: > 0 } or { tickets: > 0 } };

    void OnAppRatedListener(int starsCount)
    {
        _appStarsReview = starsCount;
        if (starsCount <= BAD_REVIEW_STARS)
        {
            _ctx.showFeedbackScreen(starsCount);
            return;
        }
        _ctx.keyValueStorage.Save(RATE_US_FEEDBACK_SENT, true);
        _ctx.showStoreReview();
    }

    async void SendRateUsFeedbackAsync(string feedback)
    {
        if (IsDisposed) return;
        try
        {
            await Keep(_ctx.apiClient.SetAppReview((uint)_appStarsReview, feedback));
        }
        catch (Exception error)
        {
            Debug.LogException(error);
            _ctx.showNoInternetConnectionScreenEvent.Notify(() => SendRateUsFeedbackAsync(feedback));
            return;
        }
        _ctx.keyValueStorage.Save(RATE_US_FEEDBACK_SENT, true);
        _ctx.showFeedbackSendScreen();
    }
}
