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
    readonly Session _session;
    readonly PlayerTournaments _tournaments;
    readonly PlayerActivities _activities;
    readonly Toast _toast;
    CompetitionResult? _latest;
    CompetitionResult? _announced;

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

    protected override void OnUpdate()
    {
        // A result may arrive while the loading screen after a game is still open. The result screen shows it next, so it needs no
        // notification.
        if (_latest is not { } result || _session.IsLoading || _tournaments.IsPlaying) return;
        // An open ranking doesn't update, so a player who waits there for the result is informed at once.
        if (_session.ScreenAboveMenu is { } screen && (screen as TournamentLeaderboardScreen)?.ParticipationId != result.Id) return;
        _latest = null;
        if (_activities.UnseenResults.Contains(result)) Show(result);
    }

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
