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
using Zentrix.Tests.Net;
using Zentrix.Tests.Sessions.Analytics;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.RateUs;

public sealed class RateUsTests : IDisposable
{
    readonly OnlineGame _game = new();
    readonly TestSession _page;
    readonly ObservableList<CompetitionResult> _history = [];
    readonly NotificationsService _notifications;
    readonly NotificationPermission _permission;
    readonly RatingRequest _rateUs;
    bool _isBeginner;

    public RateUsTests()
    {
        _page = new(_game);
        _notifications = new(new DeepLinks());
        _permission = new(_page.Services, _notifications);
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

        var asked = new List<int>();
        for (var won = 8; won <= 20; won++)
        {
            Win(1);
            Finish(prize: 0);
            Finish(prize: 0.5, GameType.Vortawing);
            var answer = Ask();
            if (answer.IsCompleted) continue;
            asked.Add(won);
            _page.Tap("Not now");
            _game.Await(answer);
        }
        Assert.Equal([8, 13, 18], asked);
        Assert.Equal("rateus_show stars=0 pop_up_close=True event_category=user", TestAnalytics.Sent().Last());
    }

    [Fact]
    public void A_good_rating_opens_the_review_page_and_ends_further_requests()
    {
        var answer = Rate(4);
        _page.Game.Run(1);
        Assert.Equal($"{_game.Url}review?lang=en", _page.Game.Device.OpenedAddresses.Single());
        _page.Tap("Continue");
        _game.Await(answer);

        Win(9);
        Assert.True(Ask().IsCompleted);
    }

    [Fact]
    public void A_bad_rating_asks_for_feedback_that_can_be_resent_after_an_error()
    {
        var answer = Rate(2);
        _page.Game.Run(1);
        Assert.Equal(2, _page.Root.FindAll<RateUsStar>().Count(star => star.IsLit));
        _game.Faults.Next("profile/set-app-review", Fault.Answer("{}"));
        _page.Root.Find<TextField>()!.Text = " ";
        _page.Tap("Send");
        Assert.NotNull(_page.Root.Find<RateUsFeedbackScreen>());
        _page.Root.Find<TextField>()!.Text = "Too hard";
        _page.Tap("Send");

        _game.WaitUntil(() => _page.Root.Find<InternalErrorScreen>() is not null);
        Assert.False(IsFeedbackSent);
        _page.Game.Run(1);
        _page.Tap("Try again");
        _game.WaitUntil(() => _page.Root.Find<FeedbackSentScreen>() is not null);
        Assert.True(IsFeedbackSent);
        _page.Game.Run(1);
        _page.Tap("Continue");
        _game.Await(answer);
    }

    [Fact]
    public void The_rating_request_waits_for_the_notification_prompt()
    {
        Ask();
        Win(1);
        _ = _permission.AskAsync("test");
        var answer = Ask();
        Assert.Null(_page.Root.Find<RateUsScreen>());
        _page.Tap("Don't allow");
        _page.Game.Run(1);
        Assert.NotNull(_page.Root.Find<RateUsScreen>());
        Assert.False(answer.IsCompleted);
    }

    [Theory, InEveryLanguage]
    public void Pictures(string language)
    {
        Translations.Language = language;
        _page.Session.Player.Name.Value = "Maximiliana <b>von</b> Hohenzollern-Sigmaringen";
        _page.Session.Player.AvatarImage.Value = "https://art.zentrix.game/avatars/07.png";

        var question = _page.Session.Open(new RateUsScreen());
        _page.Save($"rate-us-shows-{language}", after: 1.15);
        _page.Game.Run(2);
        _page.Game.Tap(_page.Root.FindAll<RateUsStar>().ElementAt(3));
        _page.Save($"rate-us-{language}");
        question.Close();

        _page.Session.Open(Example(_page));
        _page.Save($"rate-us-feedback-{language}");
        _page.Game.Tap(_page.Root.Find<TextField>()!);
        App.Keyboard.Type(string.Concat(Enumerable.Repeat("The blocks fall too fast for my cat. ", 12)));
        _page.Save($"rate-us-feedback-full-{language}");
    }

    public void Dispose()
    {
        _rateUs.Dispose();
        _permission.Dispose();
        _notifications.Dispose();
        _page.Dispose();
        _game.Dispose();
    }

    static RateUsFeedbackScreen Example(TestSession page)
    {
        TestRooms.Name(page.Session.Player);
        return new(2, page.Session);
    }

    RatingRequest New(bool isEnabled) => new(_page.Session, new(isEnabled), _history, _permission) { IsBeginner = () => _isBeginner };

    bool IsFeedbackSent => _page.Session.Storage.Load("RATE_US_FEEDBACK_SENT", false);

    void Win(int tournaments)
    {
        for (var i = 0; i < tournaments; i++) Finish(prize: 0.5);
    }

    void Finish(double prize, GameType? game = null) => _history.Add(new TournamentResult
    {
        Room = new() { Id = "room", Tournament = TestRooms.Tournament(game: game) },
        Prize = new() { Cash = prize },
    });

    Task Ask()
    {
        var answer = _rateUs.AskAsync();
        _page.Game.Run(1);
        return answer;
    }

    Task Rate(int stars)
    {
        Assert.True(Ask().IsCompleted);
        Win(1);
        var answer = Ask();
        _page.Game.Tap(_page.Root.FindAll<RateUsStar>().ElementAt(stars - 1));
        _page.Tap("Rate");
        return answer;
    }
}
