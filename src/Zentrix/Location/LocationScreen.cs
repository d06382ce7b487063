namespace Velkor.Zentrix.Location;

/// <summary>Says why the player can't go on here, and below it how to reach us. The last button closes it; without any it can't be left.</summary>
sealed class LocationScreen : AppScreen
{
    public LocationScreen(string picture, string term, string supportAddress, params Button[] buttons)
    {
        if (buttons.Length > 0) CloseButton = buttons[^1];
        var support = Term("Location.Support", Styles.Body.Centered().In(Palette.Soft)).DockBottom(260);
        support.LinkClicked += _ => App.Device.OpenAddress(supportAddress);
        var actions = buttons.Length > 0 ? Column([.. buttons.Select(button => button.Node)]).Gap(Spacing.Small) : null;
        Stack(PicturePopup(picture, $"{term}.Title", Message($"{term}.Message"), actions), support).Fill().OnLayer(ScreenLayer.Notice).Add(this);
    }
}
