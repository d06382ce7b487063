/*
 * Builds the screen that lists results under a trophy and a title, with a continue button below.
 * The list starts empty: the view gets its node and a row template, so rows can be added later.
 */
using Velkor.Engine.Layout;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Screens.Recent;
using static Velkor.Engine.Build;
using static Velkor.Zentrix.Look.Kit;

namespace Velkor.Zentrix.Screens.Results;

static class ActivitiesResultScreenTemplate
{
    public static ActivitiesResultScreenView Build()
    {
        var rows = Column().Gap(Room.Small).Pad((Room.Side, Room.Small)).Named("Results");
        var close = MainButton("Universal.Continue");
        // The picture comes first in the stack, to lie behind the column. Only the scroll area
        // grows, so a long list scrolls while the button keeps its place.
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
