using System.Globalization;
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Storage;
using Zentrix.Tests.Sessions.Analytics;

namespace Zentrix.Tests.Notifications;

public sealed class WelcomePushTests : IDisposable
{
    static readonly TimeSpan Hour = TimeSpan.FromHours(1);

    readonly Headless _game = new();
    readonly TestAnalytics _analytics = new();
    readonly NotificationsService _notifications = new(new Links());
    readonly ObservableValue<bool> _disabled = new();
    WelcomePushPm? _pm;

    public void Dispose()
    {
        _pm?.Dispose();
        _notifications.Dispose();
        _analytics.Dispose();
        _game.Dispose();
    }

    [Theory]
    [InlineData("5/1 20:30", 3600, "5/1 21:30", "5/1 22:30", "5/2 08:00")]
    [InlineData("5/1 06:10", 600, "5/1 08:00", "5/1 08:10", "5/1 08:20")]
    [InlineData("5/1 23:00", 36000, "5/2 09:00", "5/2 19:00", "5/3 08:00")]
    public void The_chain_lets_the_player_sleep(string hidden, double delay, params string[] due)
    {
        _game.Time.Zone = TimeZoneInfo.CreateCustomTimeZone("Here", -3 * Hour, "", "");
        _game.Time.UtcNow = new(DateTime.ParseExact(hidden, "M/d HH:mm", CultureInfo.InvariantCulture) + 3 * Hour, TimeSpan.Zero);
        Start(delay);
        _game.IsHidden = true;
        _game.Frame();

        Assert.Equal(due, Scheduled(push => push.Due.ToOffset(-3 * Hour).ToString("M/d HH:mm", CultureInfo.InvariantCulture)));
    }

    [Fact]
    public void It_goes_on_where_the_player_came_back()
    {
        Start(3600);
        Hide(0.5);
        Assert.Empty(App.Device.Notifications.Scheduled);
        Assert.Equal(["a", "b", "c"], NextHidden());

        // One came and wasn't pressed.
        Hide(1.5);
        Assert.Equal(["b", "c"], NextHidden());

        // One was pressed; that counts once.
        _game.IsHidden = true;
        _game.Frame();
        App.Device.Notifications.Press(App.Device.Notifications.Scheduled[0].Notification);
        _game.IsHidden = false;
        _game.Frame();
        Assert.Equal(["c"], NextHidden());
        Hide(0.5);
        Assert.Single(TestAnalytics.Sent(), line => line.StartsWith("notification_app_open notification_id=welcome2"));

        _disabled.Value = true;
        Assert.Empty(NextHidden());
    }

    [Fact]
    public void A_chain_without_links_is_over_at_once()
    {
        ((IKeyValueStorage)_analytics).Save("WELCOME_PUSH_LOCAL_WAITING_NOTIFICATION", true);
        Start(0, keys: []);
        Assert.Empty(NextHidden());
    }

    void Start(double delay, string[]? keys = null)
    {
        var configuration = new GlobalConfiguration(null, new()
        {
            defaultWelcomePushGroupConfig = new(enabled: false, 0, []),
            welcomePushGroup = new Dictionary<string, WelcomePushGroupConfig> { ["A"] = new(enabled: true, delay, keys ?? ["a", "b", "c"]) },
        }, []);
        _pm = new(new()
        {
            notificationsSystemPromptShown = new ObservableValue<bool>(true),
            notificationsDisabled = _disabled,
            welcomePushAbTestGroup = new ObservableValue<string?>("A"),
            globalConfiguration = new ObservableValue<GlobalConfiguration?>(configuration),
            localKeyValueStorage = _analytics,
            remoteKeyValueStorage = _analytics,
            notificationsService = _notifications,
            analytics = _analytics.Service,
        });
    }

    void Hide(double hours)
    {
        _game.IsHidden = true;
        _game.Frame();
        _game.Time.Advance(hours * 3600);
        _game.IsHidden = false;
        _game.Frame();
    }

    /// <summary>What would come if the player left now.</summary>
    string[] NextHidden()
    {
        _game.IsHidden = true;
        _game.Frame();
        var next = Scheduled(push => push.Notification.Data.Split("translationKey\":\"")[1][..1]);
        _game.IsHidden = false;
        _game.Frame();
        return next;
    }

    static string[] Scheduled(Func<(Velkor.Engine.Platform.Notification Notification, DateTimeOffset Due), string> read) =>
        [.. App.Device.Notifications.Scheduled.Select(read)];
}
