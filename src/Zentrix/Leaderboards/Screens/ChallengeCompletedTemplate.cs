using Velkor.Engine.Layout;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Look.Popups;

namespace Velkor.Zentrix.Leaderboards.Screens;

static class ChallengeCompletedTemplate
{
    public static ChallengeCompletedView Build()
    {
        var (title, place, prize) = (Words("", Styles.Title.Centered()), Line("", Styles.Display.Centered()), Line("", Styles.Number));
        Node[] currencies = [Item("token", 64), Item("gem", 64)];
        var reward = Row([.. currencies, prize]).Gap(Room.Small).Pad((Room.Large, Room.Small)).AlignSelf(Align.Center)
            .On(Surfaces.Well with { Radius = Corners.Full });
        var (results, close) = (MainButton("ChallengeCompleted.ShowResults", "leaderboard"), TextButton("Universal.Close"));
        var popup = Popup(
            Item("trophy-gold", 280).AlignSelf(Align.Center), Term("ChallengeCompleted.Title", Styles.Body.Centered().In(Palette.Soft)),
            title, place, reward, results, close);
        return popup.Add(new ChallengeCompletedView
        {
            ChallengeTitleLabel = title,
            PlaceLabel = place,
            PrizeSwitcher = reward.Add(new StatesSwitcher { StatesList = currencies }),
            PrizeContainer = reward,
            PrizeLabel = prize,
            ShowResultsButton = results,
            CloseButton = close,
            Fade = PopupAnims.AddTo(popup),
        });
    }
}
