using Velkor.Engine;
using Velkor.Engine.Layout;
using Velkor.Engine.Nodes;
using Velkor.Engine.Tweens;
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Look;
using static Velkor.Engine.Build;
using static Velkor.Zentrix.Look.Kit;

namespace Velkor.Desktop;

/// <summary>Something to look at until the game starts here.</summary>
static class Demo
{
    public static void Build(Scene scene)
    {
        var night = Image(Pictures.Find("Brand/night"));
        night.Fit = PictureFit.Cover;
        night.Fill().Node.Parent = scene.Root;

        var logo = Image(Pictures.Find("Brand/logo")).Width(560);
        var cards = Column().Gap(Room.Medium).Pad(Room.Side);
        for (var i = 1; i <= 12; i++) Tournament(i).Parent = cards;

        var screen = Column(Space(Room.Large), Row(logo).Along(Align.Center), Scroll(cards).Grow()).Fill();
        screen.Parent = scene.Root;
        logo.ScaleTo(1.05f, 1.2).Ease(Ease.InOutSine).BackAndForth();
    }

    static Node Tournament(int number) => Card(
        Row(
            Item(number % 3 == 0 ? "chest-closed" : "trophy-gold", 120),
            Column(Line($"Tournament {number}", Styles.Heading), Line($"{number * 7} players", Styles.Small)).Gap(Room.Tiny).Grow(),
            Item("gem", 64),
            Line($"{number * 250}", Styles.Number)).Gap(Room.Medium));
}
