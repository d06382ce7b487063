using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Zentrix.Sounds;
using Velkor.Zentrix.Tournaments.Results;

namespace Velkor.Zentrix.Activities;

/// <summary>Shows the results of all tournaments that have finished since the player last looked.</summary>
sealed class ActivitiesResultScreen : AppScreen
{
    public ActivitiesResultScreen(IEnumerable<TournamentResult> tournaments)
    {
        var rows = Column([.. tournaments.OrderBy(tournament => tournament.Participation.Tournament.Game.Type.Name).ThenBy(tournament => tournament.StartedAt)
                .Select(tournament => Guard.Try(() => new ActivityRow().Show(tournament.Participation).Node))])
            .Gap(Spacing.Small).Pad((Spacing.Side, Spacing.Small)).Named("Results")
            // The rows are buttons in other lists, but open nothing here.
            .With(new FadeGroup { BlocksPointer = false });
        var hasPrize = tournaments.Any(tournament => tournament.Prize.HasCashOrGems());
        var trophies = tournaments.Select(tournament => tournament.Participation).OrderBy(participation => participation.OwnBestPlace)
            .Select(participation => ResultHeader.FindTrophy(participation.OwnBestPlace, (int)participation.Tournament.MaxParticipantCount));
        CloseButton = MainButton("Universal.Continue");
        FullScreen(Column(
                Space(Spacing.Huge),
                ResultHeader.BuildEmblem(trophies.FirstOrDefault(trophy => trophy is not null)).AlignSelf(Align.Center).With(new PopIn()).With(new PopupSound { Sound = hasPrize ? Clips.PrizeReveal : Clips.PopupOpen }),
                Column(Term("ActivitiesResult.Title", Styles.Title.Centered()), hasPrize ? Message("ActivitiesResult.Message").Node : null).Gap(Spacing.Small).Pad((Spacing.Side, Spacing.Medium)),
                Scroll(rows).Grow(),
                Column(CloseButton).Pad(new(Spacing.Side, Spacing.Medium, Spacing.Side, Spacing.Huge))).Fill())
            .With(new RiseIn()).Named("ActivitiesResult").Add(this);
    }
}
