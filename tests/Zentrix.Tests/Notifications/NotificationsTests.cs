using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Framework.Console;
using Velkor.Framework.Localization;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Notifications.Request;
using Velkor.Zentrix.Sessions;
using Zentrix.Tests.Sessions.Analytics;

namespace Zentrix.Tests.Notifications;

public sealed class NotificationsTests : IDisposable
{
    readonly TestSession _page = new();
    readonly TestAnalytics _analytics = new();
    readonly Links _link = new();
    readonly ObservableValue<string> _user = new("");
    readonly ObservableValue<bool> _disabled = new();
    readonly ObservableValue<bool> _promptShown = new();
    readonly ObservableValue<bool> _systemDisabled = new(true);
    readonly ReactiveEvent<PromptRequestData> _ask = new();
    readonly NotificationsService _service;
    readonly NotificationsPm _pm;

    public NotificationsTests()
    {
        _service = new(_link);
        _pm = new(new()
        {
            UserId = _user,
            NotificationsDisabled = _disabled,
            NotificationsSystemPromptShown = _promptShown,
            SystemNotificationsDisabled = _systemDisabled,
            TryPromptUserForPushNotifications = _ask,
            NotificationsService = _service,
            AnalyticsService = _analytics.Service,
        });
    }

    public void Dispose()
    {
        _pm.Dispose();
        _service.Dispose();
        _analytics.Dispose();
        _page.Dispose();
    }

    [Fact]
    public void News_come_at_their_moment_also_to_a_hidden_game_and_lead_to_their_link()
    {
        var now = App.Clock.UtcNow;
        Schedule("gift", "Too early", now.AddHours(1));
        Schedule("gift", "Your gift is here", now.AddHours(2), "zentrix://open?screen=main&tab=gift");
        Schedule("other", "Never mind", now.AddHours(2));
        _service.Local.ClearPushNotification("other");
        // A later run has to find it by this number.
        Assert.Equal(357275041, App.Device.Notifications.Scheduled.Single().Notification.Id);

        _page.Game.IsHidden = true;
        _page.Game.Time.Advance(7190);
        _page.Game.Run(1);
        Assert.Single(App.Device.Notifications.Scheduled);
        _page.Game.Run(15);
        _page.Game.IsHidden = false;

        _page.Save("notification-card");
        _page.Game.Tap(new Vector2(540, 1800));
        Assert.Equal("zentrix://open?screen=main&tab=gift", _link.Latest.Value.Address);
        _page.Game.Frame();
        Assert.Null(App.Device.Notifications.InWindow.Value);
    }

    [Fact]
    public void The_player_is_asked_once_and_again_only_when_that_is_forced()
    {
        var answers = new List<bool>();
        Assert.Equal((true, true, false), (_disabled.Value, _systemDisabled.Value, _promptShown.Value));
        _user.Value = "first";
        _page.Game.Run(1);

        Ask("welcome_screen");
        _page.Save("notification-permission");
        Assert.Empty(answers);
        _page.Tap("Don't allow");
        Ask("welcome_screen");
        Assert.Equal([true, true], answers);
        Assert.True(_promptShown.Value);

        Ask("profile_settings", force: true);
        _page.Game.Run(1);
        _page.Tap("Allow");
        Assert.Equal([true, true, false], answers);
        DeveloperConsole.Run("push Golden Hour | Play once, the best score takes it all");
        _page.Game.Run(1);
        Assert.Equal("Golden Hour", App.Device.Notifications.InWindow.Value!.Title);

        // Who switches them off wants none of the old ones either.
        _disabled.Value = true;
        _page.Game.Frame();
        Assert.Null(App.Device.Notifications.InWindow.Value);
        DeveloperConsole.Run("push Not for you");
        _page.Game.Run(1);
        Assert.Null(App.Device.Notifications.InWindow.Value);

        _user.Value = "second";
        Assert.False(_disabled.Value);
        Assert.Equal(
            ["welcome_screen result=reject", "profile_settings result=allow", "account_change result=allow"],
            TestAnalytics.Sent().Where(line => line.StartsWith("notification_request")).Select(line => line.Split("source=")[1].Replace(" event_category=user", "")));

        void Ask(string source, bool force = false) =>
            _ask.Notify(new() { Source = source, Callback = answers.Add, ForcePromptShow = force });
    }

    [Theory]
    [InlineData("English", "Not now")]
    [InlineData("Russian", "Не сейчас")]
    [InlineData("Portuguese", "Agora não")]
    public void The_game_asks_in_its_own_words_first(string language, string notNow)
    {
        Translations.Language = language;
        App.Storage.Preferences.Set("PUSH_PERMISSION", true);
        var (tryShow, answers) = (new ReactiveEvent<Action>(), 0);
        using var entity = new NotificationsRequestScreenEntity(new()
        {
            ViewPrefab = new ScreenViewsContent().NotificationsRequestScreenView,
            ShowNotificationsRequestScreenEvent = new(),
            TryShowNotificationsRequiredScreen = tryShow,
            NotificationsDisabled = _disabled,
            TryPromptUserForPushNotifications = _ask,
            NotificationsService = _service,
            UiBuilderCtx = _page.UiBuilderCtx,
        });
        _disabled.Value = false;

        tryShow.Notify(() => answers++);
        _page.Save($"notifications-request-{language}");
        _page.Tap(notNow);
        _page.Save($"notifications-request-no-{language}");
        Assert.Equal((0, false), (answers, _disabled.Value));
        _page.Game.Tap(_page.Root.Find<NotificationsRequestScreenView>()!.CloseButton);
        Assert.Equal((1, true), (answers, _disabled.Value));

        tryShow.Notify(() => answers++);
        Assert.Equal(2, answers);
    }

    void Schedule(string identifier, string title, DateTimeOffset due, string? link = null) => _service.Local.SchedulePushNotification(
        identifier, new() { title = title, body = "Open it before it gets cold.", metadata = link }, due);
}
