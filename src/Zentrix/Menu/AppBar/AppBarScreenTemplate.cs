/*
 * Builds the bar's nodes in code and hands the parts that change to an AppBarScreenView as
 * references. The labels start empty and get their text once SetCtx is called on that view.
 */
using Velkor.Engine.Layout;
using Velkor.Zentrix.Look.Avatars;

namespace Velkor.Zentrix.Menu.AppBar;

static class AppBarScreenTemplate
{
    public const float Height = 176;

    public static AppBarScreenView Build()
    {
        var avatar = new AvatarView(120);
        var (gems, tokens, allGems) = (Line("", Styles.Number), Line("", Styles.Number), Line("", Styles.Number));
        var gemsPurse = Press(Purse("gem", gems));
        // Starts hidden; a press on the gems purse activates it, and AppBarFullGemsView
        // deactivates it again.
        var fullGems = Row(Item("gem", 52), allGems).Gap(Room.Small).Pad((Room.Medium, Room.Small)).FitWidth().FitHeight()
            .On(Surfaces.Raised).With(new PopIn()).Over(Anchor.Top, y: -100).Hidden().Named("AllGems");
        // A child of the purse and not of the bar, so it takes no place of its own among the bar's
        // children.
        fullGems.SetParent(gemsPurse);
        return Row(avatar, Spacer(), gemsPurse, Purse("token", tokens)).Gap(Room.Medium).Pad((Room.Side, 0)).DockTop(Height).Named("AppBar")
            .Add(new AppBarScreenView
            {
                AvatarView = avatar,
                GemsCurrencyText = gems,
                HardCurrencyText = tokens,
                OpenFullGemsViewButton = gemsPurse,
                FullGemsView = fullGems.Add(new AppBarFullGemsView { CurrencyText = allGems }),
            });
    }

    /// <summary>
    /// The currency name serves both to look up the picture and to name the node.
    /// </summary>
    static Node Purse(string currency, Label amount) =>
        Row(Item(currency, 64), amount).Gap(Room.Small).Pad(new(Room.Small, 0, Room.Medium, 0)).Height(88)
            .On(Surfaces.Well with { Radius = Corners.Full }).Named(currency);
}
