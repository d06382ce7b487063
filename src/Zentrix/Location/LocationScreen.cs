namespace Velkor.Zentrix.Location;

/// <summary>
/// Explains why the player can't continue, and how to contact support. The last button closes the screen; without buttons it can't be
/// closed.
/// </summary>
sealed class LocationScreen : AppScreen
{
    public LocationScreen(string picture, string term, string supportAddress, params Button[] buttons)
    {
        if (buttons.Length > 0) CloseButton = buttons[^1];
        var support = Term("Location.Support", Styles.Body.Centered().In(Palette.Soft)).DockBottom(260);
        support.LinkClicked += _ => App.Device.OpenUrl(supportAddress);
        var actions = buttons.Length > 0 ? Column([.. buttons.Select(button => button.Node)]).Gap(Spacing.Small) : null;
        Stack(PicturePopup(picture, $"{term}.Title", Message($"{term}.Message"), actions), support).Fill().OnLayer(ScreenLayer.Notice).Add(this);
    }
}
