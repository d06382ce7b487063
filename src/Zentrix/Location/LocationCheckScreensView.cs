namespace Velkor.Zentrix.Location;

/// <summary>The page of the location screens: holds the one on show, and below it a way to reach us.</summary>
public sealed class LocationCheckScreensView : BaseViewBehaviour
{
    public required Template<LocationScreenView> LocationRequestScreenViewTemplate { get; init; }
    public required Template<LocationScreenView> LocationNotAllowScreenViewTemplate { get; init; }
    public required Template<LocationScreenView> LocationNotAllowWithSettingsScreenViewTemplate { get; init; }
    public required Template<LocationScreenView> LocationRejectScreenViewTemplate { get; init; }
    public required Node Screens { get; init; }
    public required Label Hyperlinks { get; init; }

    public void SetCtx(Action openSupportMail) => Hyperlinks.LinkClicked += linkId =>
    {
        if (linkId == "support") openSupportMail();
    };
}
