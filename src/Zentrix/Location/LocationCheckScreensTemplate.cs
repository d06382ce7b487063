namespace Velkor.Zentrix.Location;

static class LocationCheckScreensTemplate
{
    public static LocationCheckScreensView Build()
    {
        var screens = new Node("Screens").Fill();
        var support = Term("Location.Support", Styles.Body.Centered().In(Palette.Soft)).DockBottom(260);
        return Stack(screens, support.Node).Fill().OnLayer(ScreenLayer.Notice).Named("LocationScreens").Hidden().Add(new LocationCheckScreensView
        {
            LocationRequestScreenViewTemplate = BuildRequest,
            LocationNotAllowScreenViewTemplate = BuildNotAllowed,
            LocationNotAllowWithSettingsScreenViewTemplate = BuildNotAllowedWithSettings,
            LocationRejectScreenViewTemplate = BuildRejected,
            Screens = screens,
            Hyperlinks = support,
        });
    }

    static LocationScreenView BuildRequest() => BuildScreen("location", "Location.Request", MainButton("Universal.Continue"));

    static LocationScreenView BuildNotAllowed() => BuildScreen("location", "Location.NotAllowed", MainButton("Universal.Close"));

    static LocationScreenView BuildRejected() => BuildScreen("blocked", "Location.Rejected", MainButton("Universal.Close"));

    static LocationScreenView BuildNotAllowedWithSettings()
    {
        var openSettings = MainButton("Location.OpenSettings", "settings");
        var close = TextButton("Universal.Close");
        var buttons = Column(openSettings.Node, close.Node).Gap(Room.Small);
        return PicturePopup("location", "Location.NotAllowed.Title", Message("Location.NotAllowed.Message"), buttons)
            .Add(new LocationNotAllowWithSettingsScreenView { ButtonsContainer = buttons, OpenSettingsButton = openSettings, CloseButton = close });
    }

    static LocationScreenView BuildScreen(string picture, string term, Button close)
    {
        var buttons = Column(close.Node);
        return PicturePopup(picture, $"{term}.Title", Message($"{term}.Message"), buttons)
            .Add(new LocationScreenView { ButtonsContainer = buttons, CloseButton = close });
    }
}
