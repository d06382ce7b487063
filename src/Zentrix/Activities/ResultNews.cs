namespace Velkor.Zentrix.Activities;

/// <summary>A toast about a new result, while the player is in the menu. Pressing it opens the result.</summary>
sealed class ResultNews : Component
{
    readonly Session _session;
    readonly PlayerActivities _activities;
    readonly NewsCard _card;
    CompetitionResult? _latest;
    CompetitionResult? _told;

    public ResultNews(Session session, PlayerActivities activities)
    {
        (_session, _activities) = (session, activities);
        _card = new(pressed: ShowResult);
        _card.Node.Named("ResultNews").Add(this);
        Node.Own(activities.News.ObserveAdd().Subscribe(added => _latest = added.Item));
        Node.Own(activities.News.ObserveRemove().Subscribe(seen =>
        {
            if (seen.Item == _told) _card.Hide();
        }));
    }

    protected override void OnUpdate()
    {
        // A result may arrive while the loading screen after a game is still open. The result screen shows it next, so it needs no
        // notification.
        if (_latest is not { } result || _session.IsLoading) return;
        _latest = null;
        if (_activities.News.Contains(result)) Tell(result);
    }

    void Tell(CompetitionResult result)
    {
        _told = result;
        var place = Translate("TournamentActivity.YourPlace", Ordinals.Of(result.Place));
        _card.Show(Translate(result.Name), $"{place}. {Translate("ResultNews.Look")}");
    }

    void ShowResult()
    {
        _card.Hide();
        _activities.ShowDetails(_told!);
    }
}
