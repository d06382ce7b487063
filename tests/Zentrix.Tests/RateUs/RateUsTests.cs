using LocalServer;
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Engine.Widgets;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.RateUs;
using Velkor.Zentrix.Sessions;
using Zentrix.Tests.Analytics;
using Zentrix.Tests.Net;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.RateUs;

public sealed class RateUsTests : IDisposable
{
    readonly OnlineGame _online = new();
    readonly TestSession _test;
    readonly ObservableList<CompetitionResult> _history = [];
    readonly NotificationsService _notifications;
    readonly NotificationPermission _permission;
    readonly RatingRequest _rateUs;
    bool _isBeginner;

    public RateUsTests()
    {
        _test = new(_online);
        _notifications = new(new DeepLinks());
        _permission = new(_test.Services, _notifications);
        _rateUs = New(isEnabled: true);
    }

    [Fact]
    public void Players_are_asked_for_a_rating_after_a_prize_and_then_after_every_five_more()
    {
        Win(3);
        Assert.True(New(isEnabled: false).AskAsync().IsCompleted);
        Win(4);
        _isBeginner = true;
        Assert.True(Ask().IsCompleted);
        _isBeginner = false;
        Assert.True(Ask().IsCompleted);

        var askedAfter = new List<int>();
        for (var won = 8; won <= 20; won++)
        {
            Win(1);
            Finish(prize: 0);
            Finish(prize: 0.5, GameType.Vortawing);
            var answer = Ask();
            if (answer.IsCompleted) continue;
            askedAfter.Add(won);
            _test.Tap("Not now");
            _online.Await(answer);
        }
        Assert.Equal([8, 13, 18], askedAfter);
        Assert.Equal("rateus_show stars=0 pop_up_close=True event_category=user", TestAnalytics.Sent().Last());
    }

    [Fact]
    public void A_good_rating_opens_the_review_page_and_ends_further_requests()
    {
        var answer = Rate(4);
        _test.Game.Run(1);
        Assert.Equal($"{_online.Url}review?lang=en", _test.Game.Device.OpenedUrls.Single());
        _test.Tap("Continue");
        _online.Await(answer);

        Win(9);
        Assert.True(Ask().IsCompleted);
    }

    [Fact]
    public void A_bad_rating_asks_for_feedback_that_can_be_resent_after_an_error()
    {
        var answer = Rate(2);
        _test.Game.Run(1);
        Assert.Equal(2, _test.Root.FindAll<RateUsStar>().Count(star => star.IsLit));
        _online.Faults.Next("profile/set-app-review", Fault.Respond("{}"));
        _test.Root.Find<TextField>()!.Text = " ";
        _test.Tap("Send");
        Assert.NotNull(_test.Root.Find<RateUsFeedbackScreen>());
        _test.Root.Find<TextField>()!.Text = "Too hard";
        _test.Tap("Send");

        _online.WaitUntil(() => _test.Root.Find<InternalErrorScreen>() is not null);
        Assert.False(IsFeedbackSent);
        _test.Game.Run(1);
        _test.Tap("Try again");
        _online.WaitUntil(() => _test.Root.Find<FeedbackSentScreen>() is not null);
        Assert.True(IsFeedbackSent);
        _test.Game.Run(1);
        _test.Tap("Continue");
        _online.Await(answer);
    }

    [Fact]
    public void The_rating_request_waits_for_the_notification_prompt()
    {
        Ask();
        Win(1);
        _ = _permission.AskAsync("test");
        var answer = Ask();
        Assert.Null(_test.Root.Find<RateUsScreen>());
        _test.Tap("Don't allow");
        _test.Game.Run(1);
        Assert.NotNull(_test.Root.Find<RateUsScreen>());
        Assert.False(answer.IsCompleted);
    }

    [Theory, InEveryLanguage]
    public void The_rating_screens_show_no_untranslated_terms(string language)
    {
        Translations.Language = language;
        _test.Session.Player.Name.Value = "Maximiliana <b>von</b> Hohenzollern-Sigmaringen";
        _test.Session.Player.AvatarImage.Value = "https://art.zentrix.game/avatars/07.png";

        var question = _test.Session.Open(new RateUsScreen());
        _test.SaveScreenshot($"rate-us-shows-{language}", after: 1.15);
        _test.Game.Run(2);
        _test.Game.Tap(_test.Root.FindAll<RateUsStar>().ElementAt(3));
        _test.SaveScreenshot($"rate-us-{language}");
        question.Close();

        _test.Session.Open(Example(_test));
        _test.SaveScreenshot($"rate-us-feedback-{language}");
        _test.Game.Tap(_test.Root.Find<TextField>()!);
        App.Keyboard.Type(string.Concat(Enumerable.Repeat("The blocks fall too fast for my cat. ", 12)));
        _test.SaveScreenshot($"rate-us-feedback-full-{language}");
    }

    public void Dispose()
    {
        _rateUs.Dispose();
        _permission.Dispose();
        _notifications.Dispose();
        _test.Dispose();
        _online.Dispose();
    }

    static RateUsFeedbackScreen Example(TestSession test)
    {
        TestRooms.Name(test.Session.Player);
        return new(2, test.Session);
    }

    RatingRequest New(bool isEnabled) => new(_test.Session, new(isEnabled), _history, _permission) { IsBeginner = () => _isBeginner };

    bool IsFeedbackSent => _test.Session.Storage.Load("RATE_US_FEEDBACK_SENT", false);

    void Win(int tournaments)
    {
        for (var i = 0; i < tournaments; i++) Finish(prize: 0.5);
    }

    void Finish(double prize, GameType? game = null) => _history.Add(new TournamentResult
    {
        Participation = new() { Id = "room", Tournament = TestRooms.Tournament(game: game) },
        Prize = new() { Cash = prize },
    });

    Task Ask()
    {
        var answer = _rateUs.AskAsync();
        _test.Game.Run(1);
        return answer;
    }

    Task Rate(int stars)
    {
        Assert.True(Ask().IsCompleted);
        Win(1);
        var answer = Ask();
        _test.Game.Tap(_test.Root.FindAll<RateUsStar>().ElementAt(stars - 1));
        _test.Tap("Rate");
        return answer;
    }
}
