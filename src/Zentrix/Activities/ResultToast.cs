using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Results;

namespace Velkor.Zentrix.Activities;

/// <summary>
/// A toast about the latest result. Pressing it opens the result. It appears over the menu, or over the ranking of the same game. It would
/// cover the title and the close button of other screens, so it disappears for good when one opens: "My games" still lists the result.
/// </summary>
sealed class ResultToast : Component
{
    /// <summary>Delay after another screen has closed, because the next one often follows at once.</summary>
    const double DelaySeconds = 1;

    readonly Session _session;
    readonly PlayerTournaments _tournaments;
    readonly PlayerActivities _activities;
    readonly Toast _toast;
    CompetitionResult? _latest;
    CompetitionResult? _announced;
    double _secondsInMenu;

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

    bool IsBusy => _session.IsLoading || _session.HasNotices || _tournaments.IsPlaying;

    protected override void OnUpdate()
    {
        var isMenuVisible = !IsBusy && _session.ScreenAboveMenu is null;
        _secondsInMenu = isMenuVisible ? _secondsInMenu + App.Clock.UnscaledDeltaTime : 0;
        if (!isMenuVisible && !IsRankingOpen(_announced)) _toast.Hide();
        if (_latest is not { } result || (_secondsInMenu < DelaySeconds && !IsRankingOpen(result))) return;
        _latest = null;
        // The player may have seen it meanwhile, for example on the result screen after a game.
        if (_activities.UnseenResults.Contains(result)) Show(result);
    }

    /// <summary>An open ranking doesn't update, so a player who waits there for the result is informed at once.</summary>
    bool IsRankingOpen(CompetitionResult? result) =>
        !IsBusy && _session.ScreenAboveMenu is TournamentLeaderboardScreen ranking && ranking.ParticipationId == result?.Id;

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
