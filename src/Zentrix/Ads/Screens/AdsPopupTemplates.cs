/*
 * Builds the popups about missing or unfinished advertisements and the waiting screen between
 * several of them. Each method makes the nodes and attaches a view that holds the parts which the
 * entities need, so what a button does is decided there and not here.
 */
using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Ads.Screens;

static class AdsPopupTemplates
{
    /// <summary>The player left before the end.</summary>
    public static AdsPopupScreenView BuildWarning() => Build("film", "AdsWarning");

    /// <summary>There was nothing to watch.</summary>
    public static AdsPopupScreenView BuildNoAdsTryAgain() => Build("empty-list", "NoAds");

    public static NoAdsScreenView BuildNoAds()
    {
        var close = MainButton("Universal.Understood");
        return PicturePopup("empty-list", "NoAds.Title", Message("NoAds.LaterMessage"), close).Add(new NoAdsScreenView { CloseButton = close });
    }

    public static MultipleAdShowScreenView BuildMultiple()
    {
        // Empty until SetCtx of the view binds it to the count.
        var text = Words("", Styles.Heading.Centered());
        var close = IconButton("close").Over(Anchor.TopRight, -Room.Side, -Room.Side);
        return Column(Spinner(), text, close).Gap(Room.Large).Along(Align.Center).Across(Align.Center).On(Palette.Dim).Covers().Fill().Named("RowOfAds")
            .Add(new MultipleAdShowScreenView { LoadingAdsText = text, CloseButton = close });
    }

    /// <summary>
    /// The term is the stem of three texts: "AdsWarning" leads to "AdsWarning.Title",
    /// "AdsWarning.Message" and "AdsWarning.Close". A new popup of this kind needs all three.
    /// </summary>
    static AdsPopupScreenView Build(string picture, string term)
    {
        var (tryAgain, close) = (MainButton("Universal.TryAgain", "restart"), TextButton($"{term}.Close"));
        return PicturePopup(picture, $"{term}.Title", Message($"{term}.Message"), tryAgain, close)
            .Add(new AdsPopupScreenView { TryAgainButton = tryAgain, CloseButton = close });
    }
}
