using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Results;

namespace Velkor.Zentrix.Activities;

/// <summary>
/// A toast about a new result, shown once the player has closed other screens, because it would cover their headers. Pressing it opens the
/// result.
/// </summary>
sealed class ResultToast : Component
{
    /// <summary>How long the menu must have been visible, because another screen often follows a closed one.</summary>
    const double VisibleSeconds = 1;

    readonly Session _session;
    readonly PlayerTournaments _tournaments;
    readonly PlayerActivities _activities;
    readonly Toast _toast;
    CompetitionResult? _latest;
    CompetitionResult? _announced;
    double _lastCoveredAt;

    public ResultToast(Session session, PlayerTournaments tournaments, PlayerActivities activities)
    {
        (_session, _tournaments, _activities) = (session, tournaments, activities);
        _toast = new(pressed: ShowResult);
        _toast.Node.Named("ResultToast").Add(this);
        Node.Own(activities.UnseenResults.ObserveAdd().Subscribe(added => _latest = added.Item));
        Node.Own(activities.UnseenResults.ObserveRemove().Subscribe(seen =>
        {
            if (seen.Item == _announced) _toast.Hide();
        }));
    }

    // After a game, the menu is visible again.
    protected override void OnEnabled() => _lastCoveredAt = App.Clock.UnscaledTime;

    protected override void OnUpdate()
    {
        var screen = _session.ScreenAboveMenu;
        var isBusy = _session.IsLoading || _tournaments.IsPlaying;
        if (isBusy || screen is not null) _lastCoveredAt = App.Clock.UnscaledTime;
        // The next game makes an announcement outdated, and another screen's title and close button would lie below it.
        if (isBusy || (screen is not null && !IsRankingOf(_announced, screen))) _toast.Hide();
        // A result may arrive while the loading screen after a game is still open. The result screen shows it next, so it needs no
        // notification.
        if (_latest is not { } result || isBusy) return;
        // An open ranking doesn't update, so a player who waits there for the result is informed at once.
        if (!IsRankingOf(result, screen) && App.Clock.UnscaledTime - _lastCoveredAt < VisibleSeconds) return;
        _latest = null;
        if (_activities.UnseenResults.Contains(result)) Show(result);
    }

    static bool IsRankingOf(CompetitionResult? result, AppScreen? screen) =>
        screen is TournamentLeaderboardScreen ranking && ranking.ParticipationId == result?.Id;

    void Show(CompetitionResult result)
    {
        _announced = result;
        var place = Translate("TournamentActivity.YourPlace", Ordinals.Of(result.Place));
        _toast.Show(Translate(result.Name), $"{place}. {Translate("ResultNews.Look")}");
    }

    void ShowResult()
    {
        _toast.Hide();
        _activities.ShowDetails(_announced!);
    }
}
