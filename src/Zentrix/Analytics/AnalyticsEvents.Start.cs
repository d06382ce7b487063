/*
 * Reports loading steps, location checks, test segments and notifications. Events differ in
 * category, user or system, and in whether games_count and session_num are attached. CheckLocation
 * treats a zero coordinate or timestamp as unknown and leaves it out.
 */
namespace Velkor.Zentrix.Analytics;

// Startup, location and notification events.
public sealed partial class AnalyticsEvents
{
    /// <summary>Reports a completed startup step, with its own duration and the total time since the start, in seconds.</summary>
    public void FirstLoadingTime(string stepName, double duration, double durationTotal, AnalyticEventType type)
    {
        // Before SetUserId has run there is no player, so first_session is null and omitted rather
        // than sent as false. Afterwards it tells whether the player is among _newcomers. The
        // first_launch value concerns the device's stored preferences, not the player, and so is
        // known from the start.
        Track("first_loading_time", type, new Dictionary<string, object?>
        {
            ["step"] = stepName,
            ["duration"] = duration,
            ["duration_total"] = durationTotal,
            ["first_launch"] = _isFirstLaunch,
            ["time"] = (float)App.Clock.RealTime,
            ["first_session"] = _userId is null ? null : _newcomers.Contains(_userId),
        }, isDefaultDataEnabled: true);
    }

    /// <summary>The raw timestamp is 0 if the device had no position.</summary>
    public void CheckLocation(
        string source, string result, string? method, string? country, string? region,
        float latitude, float longitude, double timestampRaw, DateTime timestamp) =>
        TrackUser("check_location",
            ("source", source), ("result", result), ("method", method), ("country", country), ("region", region),
            ("latitude", UnlessZero(latitude)), ("longitude", UnlessZero(longitude)),
            ("timestamp_raw", UnlessZero(timestampRaw)), ("timestamp", timestampRaw == 0 ? null : timestamp));

    /// <summary>
    /// Sent as a system event, because the segment is assigned and not chosen by the player.
    /// </summary>
    public void RemoteConfigTournamentSegment(string segment) => TrackSystem("ab_core_tournament", ("segment", segment));

    public void RemoteConfigAdsSegment(string segment) => TrackSystem("ab_ads", ("segment", segment));

    /// <summary>
    /// Sent without default data, with the answer as "allow" or "reject".
    /// </summary>
    public void NotificationRequest(string source, bool isAllowed) =>
        Track("notification_request", AnalyticEventType.User, new Dictionary<string, object?>
        {
            ["source"] = source,
            ["result"] = isAllowed ? "allow" : "reject",
        }, isDefaultDataEnabled: false);

    public void NotificationAppOpen(string notificationId) => TrackUser("notification_app_open", ("notification_id", notificationId));
}
