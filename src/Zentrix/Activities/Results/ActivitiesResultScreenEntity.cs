using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Activities.Results;

/// <summary>Tells how the tournaments ended that were decided since the player last looked.</summary>
public sealed class ActivitiesResultScreenEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required Template<ActivitiesResultScreenView> ViewPrefab { get; init; }
        public required IEnumerable<ActivityData> Activities { get; init; }
        public required ActivityResultsCtx ActivityResultsCtx { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public ActivitiesResultScreenEntity(Ctx ctx)
    {
        var results = ctx.ActivityResultsCtx;
        AddUnsafe(results.TournamentResultsShown.Subscribe(() =>
        {
            results.ActivitiesResultScreenActive.Value = false;
            Dispose();
        }));
        var view = AttachComponent(ctx.UiBuilderCtx.MainScreensRoot.Instantiate(ctx.ViewPrefab));
        view.CloseScreenButton.Clicked += results.TournamentResultsShown.Notify;
        foreach (var activity in ctx.Activities.Order())
            if (activity is TournamentActivityData tournament)
                view.ActivityElementsRoot.Instantiate(view.ActivityElementView).ShowTournament(tournament.source, open: null);
    }
}
