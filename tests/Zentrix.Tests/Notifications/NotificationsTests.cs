/*
 * Tests local notifications and the permission to show them in a headless session with a simulated
 * clock. The notification service puts the link of a tapped notification into DeepLinks, and the
 * permission object decides whether notifications may appear at all. Tests hide the window,
 * advance the time and then look at the device's schedule, the card in the window, the link or the
 * analytics events that were sent.
 */
using System.Numerics;
using Velkor.Engine;
using Velkor.Framework.Console;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Sessions;
using Zentrix.Tests.Analytics;

namespace Zentrix.Tests.Notifications;

public sealed class NotificationsTests : IDisposable
{
    readonly TestSession _test = new();
    readonly DeepLinks _link = new();
    readonly NotificationsService _service;
    readonly NotificationPermission _permission;

    public NotificationsTests()
    {
        _service = new(_link);
        _permission = new(_test.Services, _service);
    }

    public void Dispose()
    {
        // Releases in the reverse order of creation, since the permission uses the service and
        // both live within the session.
        _permission.Dispose();
        _service.Dispose();
        _test.Dispose();
    }

    [Fact]
    public void Scheduled_notifications_appear_on_time_and_open_their_link_when_tapped()
    {
        var now = App.Clock.UtcNow;
        Schedule("gift", "Too early", now.AddHours(1));
        // Scheduling under the same identifier replaces the earlier entry, so "Too early" must not
        // remain. With "other" cleared, one notification is left.
        Schedule("gift", "Your gift is here", now.AddHours(2), "zentrix://open?screen=main&tab=gift");
        Schedule("other", "Never mind", now.AddHours(2));
        _service.Local.ClearPushNotification("other");
        // A later run of the program must find it by this ID.
        Assert.Equal(357275041, App.Device.Notifications.Scheduled.Single().Notification.Id);

        _test.Game.IsHidden = true;
        // The gift is due after 7200 s. At 7191 s it must still be scheduled, and the next 15 s
        // take the clock past the due time.
        _test.Game.Time.Advance(7190);
        _test.Game.Run(1);
        Assert.Single(App.Device.Notifications.Scheduled);
        _test.Game.Run(15);
        _test.Game.IsHidden = false;
        // A card must not cover a running game, so it is held back in this state and appears only
        // after the state has been left.
        using (_test.Services.Enter(AppState.Game))
        {
            _test.Game.Run(10);
            Assert.False(_test.Game.Sees("Your gift is here"));
        }

        _test.SaveScreenshot("notification-card");
        // Taps the card by its position on the screen, which must lead to the link and also
        // dismiss the card.
        _test.Game.Tap(new Vector2(540, 1800));
        Assert.Equal("gift", _link.Latest.Value.Arguments["tab"]);
        _test.Game.Frame();
        Assert.Null(App.Device.Notifications.InWindow.Value);
    }

    [Fact]
    public void The_notification_permission_is_requested_only_once_unless_forced()
    {
        var answers = new List<bool>();
        Assert.Equal((true, false), (_permission.IsOff.Value, _permission.WasAsked));
        Ask("welcome_screen");
        _test.SaveScreenshot("notification-permission");
        Assert.Empty(answers);
        Assert.False(_permission.Answered.IsCompleted);
        _test.Tap("Don't allow");
        // This second question shows no dialog and repeats the stored refusal, which is why two
        // answers follow from one tap.
        Ask("welcome_screen");
        Assert.Equal([false, false], answers);
        Assert.True(_permission.WasAsked && _permission.Answered.IsCompleted);

        // With again set, the dialog returns despite the earlier refusal, and the new answer
        // replaces it.
        Ask("profile_settings", again: true);
        _test.Tap("Allow");
        _test.Game.Run(1);
        Assert.Equal([false, false, true], answers);
        DeveloperConsole.Run("push Golden Hour | Play once, the best score takes it all");
        _test.Game.Run(1);
        Assert.Equal("Golden Hour", App.Device.Notifications.InWindow.Value!.Title);

        // The permission belongs to the device, so it stays granted for another account.
        SignIn("second");
        Assert.False(_permission.IsOff.Value);

        // Switching notifications off also cancels the scheduled ones, and applies to other accounts on this device.
        DeveloperConsole.Run("push Silver Hour");
        _permission.IsOff.Value = true;
        _test.Game.Frame();
        SignIn("third");
        DeveloperConsole.Run("push Not for you");
        _test.Game.Run(1);
        Assert.Null(App.Device.Notifications.InWindow.Value);
        Assert.True(_permission.IsOff.Value);
        // The repeated question that showed no dialog sends no event, and neither does the change
        // to the third account, as notifications are off by then.
        Assert.Equal(
            ["welcome_screen result=reject", "profile_settings result=allow", "account_change result=allow"],
            TestAnalytics.Sent().Where(line => line.StartsWith("notification_request")).Select(line => line.Split("source=")[1].Replace(" event_category=user", "")));

        // Returns to the test while the dialog is still open, so that the test can tap a button.
        // The answer is added in a later frame. This is why the list is still empty after the
        // first question.
        async void Ask(string source, bool again = false)
        {
            _test.Game.Run(1);
            var answer = _permission.AskAsync(source, again);
            _test.Game.Run(1);
            answers.Add(await answer);
        }
    }

    void SignIn(string player)
    {
        _test.Services.Identity.Value = new(player, "token");
        _test.Game.Run(1);
    }

    void Schedule(string identifier, string title, DateTimeOffset due, string? link = null) =>
        _service.Local.SchedulePushNotification(identifier, new(title, "Open it before it gets cold.", link), due);
}
