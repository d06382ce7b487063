using LocalServer;
using Velkor.Engine.Reactive;
using Velkor.Engine.Widgets;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.RateUs;
using Velkor.Zentrix.Sessions.Storage;
using Zentrix.Tests.Net;
using Zentrix.Tests.Sessions.Analytics;

namespace Zentrix.Tests.RateUs;

public sealed class RateUsTests : IDisposable
{
    readonly OnlineGame _game = new();
    readonly TestSession _page;
    readonly TestAnalytics _analytics = new();
    readonly PrefsKeyValueStorage _storage = new();
    readonly ObservableList<ActivityData> _history = [];
    readonly ObservableValue<MiscGroupConfig?> _group = new(new(new(enabled: true), new(0)));
    readonly ReactiveTrigger _tryShow = new();
    readonly ReactiveEvent<Action> _failed = new();
    readonly RateUsEntity _rateUs;
    int _completions;

    public RateUsTests()
    {
        _page = new(_game);
        _storage.SetUserId("me");
        var views = _page.UiBuilderCtx.ContentStorage.UIViews;
        var completed = new ReactiveTrigger();
        completed.Subscribe(() => _completions++);
        _rateUs = new(new()
        {
            rateUsScreenViewTemplate = views.RateUsScreenView,
            rateUsFeedbackScreenViewTemplate = views.RateUsFeedbackScreenView,
            rateUsFeedbackSentScreenViewTemplate = views.RateUsFeedbackSentScreenView,
            rateUsStoreFeedbackSentScreenViewTemplate = views.RateUsStoreFeedbackSentScreenView,
            apiClient = new(new() { ApiUrl = _game.Url }, _game.SignUp()),
            showNoInternetConnectionScreenEvent = _failed,
            networkSettings = _page.UiBuilderCtx.ContentStorage.Settings.NetworkSettings,
            onboardingCompleted = new ObservableValue<bool>(true),
            tutorialThirdGameScreenShown = new ObservableValue<bool>(true),
            miscAbGroupConfig = _group,
            historyActivities = _history,
            tryShowRateUsTrigger = _tryShow,
            rateUsScreenCompleteTrigger = completed,
            nickname = new ObservableValue<string?>("Ann"),
            avatarImage = new ObservableValue<string?>("https://art.zentrix.game/avatars/01.png"),
            keyValueStorage = _storage,
            analytics = _analytics.Service,
            UiBuilderCtx = _page.UiBuilderCtx,
        });
    }

    [Fact]
    public void Players_are_asked_after_a_won_tournament_and_then_after_every_five()
    {
        _group.Value = null;
        Win(3);
        Assert.False(IsAsked());
        _group.Value = new(new(enabled: true), new(0));
        Win(4);
        Assert.False(IsAsked());

        var asked = new List<int>();
        for (var won = 8; won <= 20; won++)
        {
            Win(1);
            _history.Add(new() { type = ActivityType.MATCH3_TOURNAMENT });
            if (!IsAsked()) continue;
            asked.Add(won);
            _page.Tap("Not now");
        }
        Assert.Equal([8, 13, 18], asked);
        Assert.Equal("rateus_show stars=0 pop_up_close=True event_category=user", TestAnalytics.Sent().Last());
    }

    [Fact]
    public void The_happy_go_to_the_store_and_are_never_asked_again()
    {
        Rate(4);
        _page.Game.Run(1);
        Assert.EndsWith("/review", _page.Game.Device.OpenedAddresses.Single());
        Assert.Equal(1, _completions);
        _page.Tap("Continue");

        Win(9);
        Assert.False(IsAsked());
    }

    [Fact]
    public void The_unhappy_tell_us_why_as_often_as_it_takes()
    {
        Rate(2);
        Assert.Equal(2, _page.Root.FindAll<RateUsStarView>().Count(star => star.EnabledContainer.Active));
        _page.Game.Run(1);
        _game.Faults.Next("profile/set-app-review", Fault.Answer("{}"));
        var failure = new TaskCompletionSource<Action>();
        _failed.Subscribe(retry => failure.SetResult(retry!));
        _page.Root.Find<TextField>()!.Text = "Too hard";
        _page.Tap("Send");

        var sendAgain = _game.Await(failure.Task);
        Assert.False(_storage.Load("RATE_US_FEEDBACK_SENT", false) || _page.Root.Find<RateUsFeedbackSendScreenView>() is not null);

        sendAgain();
        while (_page.Root.Find<RateUsFeedbackSendScreenView>() is null) _game.Await(Task.Delay(1));
        Assert.True(_storage.Load("RATE_US_FEEDBACK_SENT", false));
    }

    public void Dispose()
    {
        _rateUs.Dispose();
        _storage.Dispose();
        _analytics.Dispose();
        _page.Dispose();
        _game.Dispose();
    }

    void Win(int tournaments)
    {
        for (var i = 0; i < tournaments; i++) _history.Add(new() { type = ActivityType.BLOCKS_TOURNAMENT, reward = new() { tokens = 0.5 } });
    }

    bool IsAsked()
    {
        var before = _completions;
        _tryShow.Notify();
        _page.Game.Run(1);
        return _completions == before;
    }

    void Rate(int stars)
    {
        Assert.False(IsAsked());
        Win(1);
        Assert.True(IsAsked());
        _page.Game.Tap(_page.Root.FindAll<RateUsStarView>().ElementAt(stars - 1));
        _page.Tap("Rate");
    }
}
