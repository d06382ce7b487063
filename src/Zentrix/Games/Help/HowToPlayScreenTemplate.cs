using Velkor.Engine.Layout;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Games.Help;

static class HowToPlayScreenTemplate
{
    const float RowHeight = 104;

    public static HowToPlayScreenView Build()
    {
        var icon = Image(null).Size(200, 200).AlignSelf(Align.Center);
        icon.Radius = Round.Card;
        var (title, win) = (Words("", Styles.Title.Centered()), Words("", Styles.Body.Centered().In(Palette.Soft)));
        var rows = Column().Gap(Room.Tiny).Named("Prizes");
        var close = MainButton("Universal.Understood");
        return Popup(icon, title, win, rows, close).Add(new HowToPlayScreenView
        {
            TournamentIcon = icon,
            TitleText = title,
            WinText = win,
            RewardElementsRoot = rows,
            RewardElementViewTemplate = BuildRow,
            CloseButton = close,
        });
    }

    static TournamentRewardElementView BuildRow()
    {
        Node[] icons = [.. Enumerable.Range(1, 3).Select(place => Item($"place-{place}", 80).Node), Stack(Icon("trophy", 44, Palette.Soft)).Size(80, 80)];
        var (place, reward) = (Line("", Styles.Strong), Line("", Styles.Number));
        return Row([.. icons, place.Grow(), reward]).Gap(Room.Medium).Pad((Room.Medium, 0)).Height(RowHeight).On(Surfaces.Well).Named("Prize")
            .Add(new TournamentRewardElementView { PlaceIcons = icons, PlaceText = place, RewardText = reward });
    }
}
