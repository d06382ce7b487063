/*
 * Tests WelcomePush, which schedules a chain of notifications when the player leaves and continues
 * it after the last one seen. The helpers play the parts around it: SetTime sets a local time at
 * UTC-3, Start creates the object with the keys a, b and c, and Hide simulates an absence.
 * NextHidden leaves and returns without letting time pass, so it reads the rest of the chain
 * without changing it. ShowOnDesktop must run before the window returns, because a due
 * notification that is gone from the schedule counts as shown.
 */
using System.Globalization;
using Velkor.Engine;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Sessions;
using Zentrix.Tests.Analytics;

namespace Zentrix.Tests.Notifications;

public sealed class WelcomePushTests : IDisposable
{
    static readonly TimeSpan Hour = TimeSpan.FromHours(1);

    readonly TestSession _test = new();
    readonly NotificationsService _notifications;
    readonly NotificationPermission _permission;
    /// <summary>
    /// Created by Start and not by the constructor, so that a test can set the clock and time zone
    /// first.
    /// </summary>
    WelcomePush? _welcome;

    public WelcomePushTests()
    {
        // The permission is stored as granted before NotificationPermission is created, so that no
        // dialog has to be answered. The session must exist by then, as it provides the storage.
        App.Storage.Preferences.Set("PUSH_PERMISSION", true);
        App.Storage.Preferences.Set("SYSTEM_PUSH_SHOWN", 1);
        _notifications = new(new DeepLinks());
        _permission = new(_test.Services, _notifications);
    }

    Headless Game => _test.Game;

    public void Dispose()
    {
        _welcome?.Dispose();
        _permission.Dispose();
        _notifications.Dispose();
        _test.Dispose();
    }

    [Theory]
    [InlineData("5/1 20:30", 3600, "5/1 21:30", "5/1 22:30", "5/2 08:00")]
    [InlineData("5/1 06:10", 600, "5/1 08:00", "5/1 08:10", "5/1 08:20")]
    [InlineData("5/1 23:00", 36000, "5/2 09:00", "5/2 19:00", "5/3 08:00")]
    public void Notifications_due_at_night_are_postponed_to_8_in_the_morning(string hidden, double delay, params string[] due)
    {
        // Each delay counts from the previous due time, after any postponement. From 20:30 with
        // one hour, the third would be due at 23:30 and moves to 08:00. From 06:10 with ten
        // minutes, the first moves from 06:20 to 08:00, and the others follow at 08:10 and 08:20.
        SetTime(hidden);
        Start(delay);
        Game.IsHidden = true;
        Game.Frame();

        Assert.Equal(due, Scheduled(push => push.Due.ToOffset(-3 * Hour).ToString("M/d HH:mm", CultureInfo.InvariantCulture)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void Postponing_to_the_morning_respects_a_daylight_saving_change_in_that_night(int hours)
    {
        var (change, end) = (new DateTime(2030, 5, 2), new DateTime(2030, 9, 1));
        // The zone equals UTC until 02:00 on May 2 and is then shifted by one hour forward or
        // back.
        Game.Time.Zone = TimeZoneInfo.CreateCustomTimeZone("Here", TimeSpan.Zero, "", "", "", [TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(
            change, end, hours * Hour, At(change.AddHours(2)), At(end.AddHours(2)))]);
        // The player leaves at 22:30 on May 1, so the first notification would be due at 23:30 and
        // moves past the clock change.
        Game.Time.UtcNow = change.AddHours(-1.5);
        Start(3600);
        Game.IsHidden = true;
        Game.Frame();
        // Eight o'clock local time is 07:00 UTC after a shift forward and 09:00 UTC after a shift
        // back. Adding a fixed number of hours to the evening would miss both.
        Assert.Equal(change.AddHours(8 - hours), Scheduled(push => $"{push.Due.UtcDateTime:s}").Select(DateTime.Parse).First());

        // A transition rule takes a time of day only on the date of DateTime.MinValue, so the time
        // is moved there and the month and day are passed separately.
        static TimeZoneInfo.TransitionTime At(DateTime moment) =>
            TimeZoneInfo.TransitionTime.CreateFixedDateRule(DateTime.MinValue.Add(moment.TimeOfDay), moment.Month, moment.Day);
    }

    [Fact]
    public void The_chain_continues_after_the_last_notification_that_was_shown_or_pressed()
    {
        Start(3600);
        // Half an hour is less than the delay, so nothing is shown, and coming back clears the
        // schedule.
        Hide(0.5);
        Assert.Empty(App.Device.Notifications.Scheduled);
        Assert.Equal(["a", "b", "c"], NextHidden());

        // One notification was shown, but not pressed.
        Hide(1.5);
        Assert.Equal(["b", "c"], NextHidden());

        // One notification was pressed, which counts only once.
        Game.IsHidden = true;
        Game.Frame();
        App.Device.Notifications.Press(App.Device.Notifications.Scheduled[0].Notification);
        Game.IsHidden = false;
        Game.Frame();
        Assert.Equal(["c"], NextHidden());
        Hide(0.5);
        Assert.Single(TestAnalytics.Sent(), line => line.StartsWith("notification_app_open notification_id=welcome2"));

        // Without permission, leaving must schedule nothing, even though c is still to come.
        _permission.IsOff.Value = true;
        Assert.Empty(NextHidden());
    }

    [Fact]
    public void Notifications_that_the_player_didnt_see_are_scheduled_again()
    {
        // The first one is delayed until the morning.
        SetTime("5/1 22:30");
        Start(3600);
        // Two hours exceed the delay, but a was moved to 08:00. Judging by the elapsed time alone
        // would wrongly skip it.
        Hide(2);
        Assert.Equal(["a", "b", "c"], NextHidden());

        // The desktop shows no notifications, and the window that would show them instead is hidden.
        SetTime("5/2 12:00");
        // The first notification is past due but still in the schedule, which shows that nobody
        // has seen it.
        Hide(1.5, isOnDesktop: false);
        Assert.Equal(["a", "b", "c"], NextHidden());

        // One notification is shown, and then the program ends.
        SetTime("5/2 12:00");
        Game.IsHidden = true;
        Game.Frame();
        Game.Time.Advance(1.5 * 3600);
        ShowOnDesktop();
        // Ends the first object while the window is hidden, so it can't note what was shown. The
        // next one, started 8 hours later, must find out that only a was seen, even though b and c
        // are past due by then.
        _welcome!.Dispose();
        Game.IsHidden = false;
        Game.Time.Advance(8 * 3600);
        Game.Frame();
        Start(3600);
        Assert.Equal(["b", "c"], NextHidden());
    }

    void SetTime(string local)
    {
        Game.Time.Zone = TimeZoneInfo.CreateCustomTimeZone("Here", -3 * Hour, "", "");
        // The text has no year, so parsing takes the current one. Local time is three hours behind
        // UTC, hence 20:30 becomes 23:30 UTC.
        Game.Time.UtcNow = new(DateTime.ParseExact(local, "M/d HH:mm", CultureInfo.InvariantCulture) + 3 * Hour, TimeSpan.Zero);
    }

    /// <summary>
    /// The delay is in seconds. An earlier object is replaced without being disposed, so a test
    /// that starts a second one must dispose the first itself.
    /// </summary>
    void Start(double delay) => _welcome = new(_test.Session, new(Enabled: true, delay, ["a", "b", "c"]), _permission, _notifications);

    void Hide(double hours, bool isOnDesktop = true)
    {
        Game.IsHidden = true;
        Game.Frame();
        Game.Time.Advance(hours * 3600);
        if (isOnDesktop) ShowOnDesktop();
        Game.IsHidden = false;
        Game.Frame();
    }

    /// <summary>Removes the notifications that are due, as if the desktop had shown them.</summary>
    static void ShowOnDesktop()
    {
        var notifications = App.Device.Notifications;
        // The list is copied first because Cancel changes the schedule while it is being read.
        foreach (var push in notifications.Scheduled.Where(push => push.Due <= App.Clock.UtcNow).ToList()) notifications.Cancel(push.Notification.Id);
    }

    /// <summary>The notifications that would be scheduled if the player left now.</summary>
    string[] NextHidden()
    {
        Game.IsHidden = true;
        Game.Frame();
        // Takes the one character after the opening quote of translationKey, so the keys passed by
        // Start must be single letters.
        var next = Scheduled(push => push.Notification.Data.Split("translationKey\":\"")[1][..1]);
        Game.IsHidden = false;
        Game.Frame();
        return next;
    }

    static string[] Scheduled(Func<(Velkor.Engine.Platform.Notification Notification, DateTimeOffset Due), string> read) =>
        [.. App.Device.Notifications.Scheduled.Select(read)];
}
