using Velkor.Engine.Layout;
using Velkor.Zentrix.Sounds;
using Velkor.Zentrix.Tournaments.Results;

namespace Velkor.Zentrix.Activities;

/// <summary>Tells how the tournaments ended that were decided since the player last looked.</summary>
sealed class ActivitiesResultScreen : AppScreen
{
    public ActivitiesResultScreen(IEnumerable<TournamentResult> tournaments)
    {
        var rows = Column([.. tournaments.OrderBy(tournament => tournament.room.tournament.game.type.Name).ThenBy(tournament => tournament.startDateTime)
                .Select(tournament => new ActivityRow().Show(tournament.room).Node)])
            .Gap(Room.Small).Pad((Room.Side, Room.Small)).Named("Results");
        var hasPrize = tournaments.Any(tournament => tournament.prize.HasMoneyOrGems());
        var trophies = tournaments.Select(tournament => tournament.room).OrderBy(room => room.ownBestPlace)
            .Select(room => ResultHeader.FindTrophy(room.ownBestPlace, (int)room.tournament.maxParticipantCount));
        BackButton = MainButton("Universal.Continue");
        BackButton.Clicked += Close;
        Stack(Image(Pictures.Find("Brand/night")).Fill(), Column(
                Space(Room.Huge),
                ResultHeader.Emblem(trophies.FirstOrDefault(trophy => trophy is not null)).AlignSelf(Align.Center).With(new PopIn()).With(new PopupView { Sound = hasPrize ? Clips.PrizeReveal : Clips.PopupOpen }),
                Column(Term("ActivitiesResult.Title", Styles.Title.Centered()), hasPrize ? Message("ActivitiesResult.Message").Node : null).Gap(Room.Small).Pad((Room.Side, Room.Medium)),
                Scroll(rows).Grow(),
                Column(BackButton).Pad(new(Room.Side, Room.Medium, Room.Side, Room.Huge))).Fill())
            .Fill().Covers().With(new RiseIn()).Named("ActivitiesResult").Add(this);
    }
}
