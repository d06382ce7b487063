using Velkor.Engine.Layout;
using Velkor.Zentrix.Activities.Recent;

namespace Velkor.Zentrix.Activities.Results;

static class ActivitiesResultScreenTemplate
{
    public static ActivitiesResultScreenView Build()
    {
        var rows = Column().Gap(Room.Small).Pad((Room.Side, Room.Small)).Named("Results");
        var close = MainButton("Universal.Continue");
        return Stack(Image(Pictures.Find("Brand/night")).Fill(), Column(
                Space(Room.Huge),
                Item("trophy-gold", 300).AlignSelf(Align.Center).With(new PopIn()),
                Column(Term("ActivitiesResult.Title", Styles.Title.Centered()), Message("ActivitiesResult.Message")).Gap(Room.Small).Pad((Room.Side, Room.Medium)),
                Scroll(rows).Grow(),
                Column(close).Pad(new(Room.Side, Room.Medium, Room.Side, Room.Huge))).Fill())
            .Fill().Covers().With(new RiseIn()).Named("ActivitiesResult")
            .Add(new ActivitiesResultScreenView
            {
                ActivityElementView = RecentTemplates.BuildRow,
                ActivityElementsRoot = rows,
                CloseScreenButton = close,
            });
    }
}
