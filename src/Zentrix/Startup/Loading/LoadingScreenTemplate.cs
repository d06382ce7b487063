using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Screens.Avatars;
using static Velkor.Engine.Build;
using static Velkor.Zentrix.Look.Kit;

namespace Velkor.Zentrix.Startup.Loading;

static class LoadingScreenTemplate
{
    public static LoadingScreenView Build()
    {
        var screen = Stack(Image(Pictures.Find("Brand/night")).Fill()).Fill().Covers().Named("LoadingScreen").OnLayer(ScreenLayer.Loading);
        var fade = new FadeGroup();
        screen.Add(fade);

        var avatar = AvatarTemplate.Build(280);
        var variants = new Dictionary<LoadingScreenType, LoadingScreenVariantView>
        {
            [LoadingScreenType.Default] = Variant(Image(Pictures.Find("Brand/logo")).Width(760), null),
            [LoadingScreenType.EnterTournament] = Variant(avatar, "Loading.EnterTournament"),
            [LoadingScreenType.ExitTournament] = Variant(Item("trophy-gold", 320), "Loading.ExitTournament"),
            [LoadingScreenType.Tutorial] = Variant(Item("medal", 320), "Loading.Tutorial"),
        };
        foreach (var variant in variants.Values) variant.Node.Parent = screen;
        return screen.Add(new LoadingScreenView
        {
            Variants = variants,
            AvatarViews = [avatar],
            LoadingScreenFadeGroup = fade,
        });
    }

    static LoadingScreenVariantView Variant(Node hero, string? term) =>
        Column(hero, term is null ? null : Term(term, Styles.Heading.Centered()), Spinner())
            .Across(Align.Center).Along(Align.Center).Gap(Room.Huge).Pad((Room.Side, 0)).Fill()
            .Add(new LoadingScreenVariantView());
}
