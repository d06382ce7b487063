/*
 * Binds the count and the close button to the data of the row, so both follow each change until
 * the node is gone. A click only passes on the wish to leave through the command.
 */
using Velkor.Framework.Localization;

namespace Velkor.Zentrix.Ads.Screens;

/// <summary>Counts the advertisements of a row between them.</summary>
public sealed class MultipleAdShowScreenView : BaseViewBehaviour
{
    const string LOADING_ADS_TERM = "Loading.Ads";

    public required Label LoadingAdsText { get; init; }
    public required Button CloseButton { get; init; }

    public void SetCtx(ReadOnlyObservableValue<MultipleAdsShowScreenData> data, ObservableCommand tryManuallyClose)
    {
        // The text gets the current number as {0} and the total as {1}, such as 2 and 5.
        Node.Own(LoadingAdsText.FromReactiveLocalizedText(
            LOADING_ADS_TERM, data, (text, ads) => string.Format(text, ads.watchNumber, ads.totalCount)));
        Node.Own(data.Subscribe(ads => CloseButton.Node.Active = ads.closeButtonEnabled));
        CloseButton.Bind(tryManuallyClose);
    }
}
