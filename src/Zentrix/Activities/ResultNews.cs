namespace Velkor.Zentrix.Activities;

/// <summary>Says that a result has come while the player was in the menu; a press shows it.</summary>
sealed class ResultNews : Component
{
    readonly PlayerActivities _activities;
    readonly NewsCard _card;
    ActivityData? _result;

    public ResultNews(PlayerActivities activities)
    {
        _activities = activities;
        _card = new(pressed: ShowResult);
        _card.Node.Named("ResultNews").Add(this);
        // The result of a game that has just ended is shown at once, and is no news by then.
        Node.Own(activities.News.ObserveAdd().Subscribe(added => Node.Own(App.Clock.NextFrame(() => Tell(added.Item)))));
        Node.Own(activities.News.ObserveRemove().Subscribe(seen =>
        {
            if (seen.Item == _result) _card.Hide();
        }));
    }

    void Tell(ActivityData result)
    {
        if (!_activities.News.Contains(result)) return;
        _result = result;
        var place = string.Format(Translate("TournamentActivity.YourPlace"), Ordinals.Of(result.place));
        _card.Show(Translate(result.name), $"{place}. {Translate("ResultNews.Look")}");
    }

    void ShowResult()
    {
        _card.Hide();
        _activities.ShowDetails(_result!);
    }
}
