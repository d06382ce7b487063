using Velkor.Engine;
using Velkor.Engine.Layout;
using Velkor.Zentrix.Look;
using Zentrix.Tests.Gallery;
using static Velkor.Engine.Build;
using static Velkor.Zentrix.Look.Kit;

namespace Zentrix.Tests.Look;

public sealed class KitTests
{
    [Fact]
    public void Kit_page()
    {
        using var page = new GalleryPage();
        page.Show(Column(
            Row(IconButton("back"), Words("Good evening", Styles.Title).Grow(), IconButton("settings")).Gap(Room.Medium),
            Card(
                Row(Item("trophy-gold", 140), Column(
                    Line("Golden Hour", Styles.Heading), Words("Play once, the best score takes it all", Styles.Small)).Gap(Room.Tiny).Grow()).Gap(Room.Medium),
                Row(Item("token", 56), Line("1,250.00", Styles.Number), Spacer(), Item("gem", 56), Line("840", Styles.Number)).Gap(Room.Small)
                    .Pad((Room.Medium, Room.Small)).On(Surfaces.Well),
                MainButton("Universal.Continue", "play")),
            Row(SideButton("Universal.TryAgain").Grow(), DangerButton("Universal.Close").Grow()).Gap(Room.Medium),
            TextButton("Universal.Close"),
            Line("48,210", Styles.Display.In(Palette.GoldLight).Centered()))
            .Gap(Room.Large).Pad((Room.Side, 120)).Fill());
        page.Save("kit");
    }
}
