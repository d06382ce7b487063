using Velkor.Zentrix.Account.Api;
using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Analytics;
using Velkor.Zentrix.Sessions.Storage;

namespace Velkor.Zentrix.RateUs;

/// <summary>Asks players what they think of us: the happy ones are led to the store, the others may tell us what is wrong.</summary>
public sealed class RateUsEntity : BaseDisposable
{
    readonly Ctx _ctx;
    readonly ObservableCommand<int> _rateStarsWithResultCommand;
    readonly ObservableCommand<string> _rateFeedbackWithResultCommand;
    readonly ObservableCommand _closeRateUsScreen;
    readonly ObservableCommand _closeFeedbackScreen;
    readonly ObservableCommand _closeThanksScreen;
    IDisposable? _screen;

    public readonly record struct Ctx
    {
        public required Template<RateUsScreenView> rateUsScreenViewTemplate { get; init; }
        public required Template<RateUsFeedbackScreenView> rateUsFeedbackScreenViewTemplate { get; init; }
        public required Template<RateUsFeedbackSendScreenView> rateUsFeedbackSentScreenViewTemplate { get; init; }
        public required Template<RateUsFeedbackSendScreenView> rateUsStoreFeedbackSentScreenViewTemplate { get; init; }
        public required ProfileApiClient apiClient { get; init; }

        /// <summary>The action sends the feedback again.</summary>
        public required ReactiveEvent<Action> showNoInternetConnectionScreenEvent { get; init; }

        public required NetworkSettings networkSettings { get; init; }
        public required ReadOnlyObservableValue<bool> onboardingCompleted { get; init; }
        public required ReadOnlyObservableValue<bool> tutorialThirdGameScreenShown { get; init; }
        public required ReadOnlyObservableValue<MiscGroupConfig?> miscAbGroupConfig { get; init; }
        public required ReadOnlyObservableList<ActivityData> historyActivities { get; init; }
        public required IReadOnlyReactiveTrigger tryShowRateUsTrigger { get; init; }

        /// <summary>Told when nothing is shown, or when the player closes the screen without a rating.</summary>
        public required ReactiveTrigger rateUsScreenCompleteTrigger { get; init; }

        public required ReadOnlyObservableValue<string?> nickname { get; init; }
        public required ReadOnlyObservableValue<string?> avatarImage { get; init; }

        /// <summary>The store that the server keeps for the player.</summary>
        public required IKeyValueStorage keyValueStorage { get; init; }

        public required ZentrixAnalyticsService analytics { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public RateUsEntity(Ctx ctx)
    {
        _ctx = ctx;
        _rateStarsWithResultCommand = AddUnsafe(new ObservableCommand<int>());
        _rateFeedbackWithResultCommand = AddUnsafe(new ObservableCommand<string>());
        _closeRateUsScreen = AddUnsafe(new ObservableCommand());
        _closeFeedbackScreen = AddUnsafe(new ObservableCommand());
        _closeThanksScreen = AddUnsafe(new ObservableCommand());

        _rateStarsWithResultCommand.Subscribe(stars =>
        {
            CloseScreen();
            ctx.analytics.RateUsShow((uint)stars, isPopupClosed: false);
        });
        _closeRateUsScreen.Subscribe(() =>
        {
            CloseScreen();
            ctx.analytics.RateUsShow(0, isPopupClosed: true);
        });
        _rateFeedbackWithResultCommand.Subscribe(_ =>
        {
            CloseScreen();
            ctx.analytics.RateUsFeedback(isFeedbackSent: true, isPopupClosed: false);
        });
        _closeFeedbackScreen.Subscribe(() =>
        {
            CloseScreen();
            ctx.analytics.RateUsFeedback(isFeedbackSent: false, isPopupClosed: true);
        });
        _closeThanksScreen.Subscribe(CloseScreen);
        CreateRateUsPm();
    }

    protected override void OnDispose() => CloseScreen();

    // Comes after the subscriptions above, so that a screen is gone before the next one opens.
    void CreateRateUsPm() => AddUnsafe(new RateUsPm(new()
    {
        apiClient = _ctx.apiClient,
        showNoInternetConnectionScreenEvent = _ctx.showNoInternetConnectionScreenEvent,
        onboardingCompleted = _ctx.onboardingCompleted,
        tutorialThirdGameScreenShown = _ctx.tutorialThirdGameScreenShown,
        miscAbGroupConfig = _ctx.miscAbGroupConfig,
        rateUsWithResultCommand = _rateStarsWithResultCommand,
        rateUsFeedbackWithResultCommand = _rateFeedbackWithResultCommand,
        rateUsScreenCompleteTrigger = _ctx.rateUsScreenCompleteTrigger,
        historyActivities = _ctx.historyActivities,
        showStoreReview = ShowStoreReview,
        showRateUsScreen = ShowRateUsScreen,
        closeRateUsScreen = _closeRateUsScreen,
        showFeedbackScreen = ShowFeedbackScreen,
        showFeedbackSendScreen = () => ShowThanksScreen(_ctx.rateUsFeedbackSentScreenViewTemplate),
        tryShowRateUsTrigger = _ctx.tryShowRateUsTrigger,
        keyValueStorage = _ctx.keyValueStorage,
    }));

    void ShowRateUsScreen() => Show(new RateUsScreenEntity(new()
    {
        viewTemplate = _ctx.rateUsScreenViewTemplate,
        rateStarsWithResultCommand = _rateStarsWithResultCommand,
        closeScreenCommand = _closeRateUsScreen,
        UiBuilderCtx = _ctx.UiBuilderCtx,
    }));

    void ShowFeedbackScreen(int starsCount) => Show(new RateUsFeedbackScreenEntity(new()
    {
        viewTemplate = _ctx.rateUsFeedbackScreenViewTemplate,
        starsCount = starsCount,
        rateFeedbackWithResultCommand = _rateFeedbackWithResultCommand,
        closeScreen = _closeFeedbackScreen,
        nickname = _ctx.nickname,
        avatarImage = _ctx.avatarImage,
        UiBuilderCtx = _ctx.UiBuilderCtx,
    }));

    void ShowStoreReview()
    {
        App.Device.OpenAddress(_ctx.networkSettings.googlePlayReviewLink);
        ShowThanksScreen(_ctx.rateUsStoreFeedbackSentScreenViewTemplate);
    }

    void ShowThanksScreen(Template<RateUsFeedbackSendScreenView> template) => Show(new RateUsFeedbackSendScreenEntity(new()
    {
        viewTemplate = template,
        closeScreen = _closeThanksScreen,
        UiBuilderCtx = _ctx.UiBuilderCtx,
    }));

    void Show(IDisposable screen)
    {
        CloseScreen();
        _screen = screen;
    }

    void CloseScreen()
    {
        _screen?.Dispose();
        _screen = null;
    }
}
