using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Tournaments.Results;

static class TournamentResultTemplate
{
    const float FaceSize = 248;

    public static TournamentResultView Build()
    {
        Node[] lights = [Light(Palette.Gold), Light(Palette.Soft), Light(Palette.GoldDark), Light(Palette.Edge)];
        Node[] trophies = [Trophy("gold"), Trophy("silver"), Trophy("bronze")];
        var avatar = AvatarTemplate.Build(FaceSize);
        var (rank, message) = (Line("", Styles.Display), Words("", Styles.Heading.Centered()));
        var (token, gem, amount) = (Item("token", 64), Item("gem", 64), Line("", Styles.Number));
        var reward = Row(token, gem, amount).Gap(Room.Small).Pad((Room.Large, Room.Small)).On(Surfaces.Well with { Radius = Corners.Full });
        return Column([
                .. lights,
                Row([.. trophies, avatar]).Along(Align.Center).Gap(Room.Large),
                Row(rank, reward).Along(Align.Center).Gap(Room.Large),
                message])
            .Gap(Room.Small).Pad(new(Room.Side, 0, Room.Side, Room.Medium)).Named("Result")
            .Add(new TournamentResultView
            {
                FirstPlacesBackgrounds = lights,
                FirstPlaceCrowns = trophies,
                AvatarView = avatar,
                RankText = rank,
                ResultMessage = message,
                RewardContainer = reward,
                RewardHardCurrency = token,
                RewardGemsCurrency = gem,
                RewardAmount = amount,
            });
    }

    static Node Trophy(string metal) =>
        Item($"trophy-{metal}", FaceSize).With(new PopIn()).With(new PopupView { Sound = Clips.Fanfare }).Hidden();

    static Node Light(Color color) => Stack().Size(1400, 900).Over(Anchor.Center, y: 100)
        .On(Gradient.Outwards(color.WithAlpha(0.35f), color.WithAlpha(0))).Hidden();
}
