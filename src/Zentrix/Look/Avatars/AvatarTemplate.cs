namespace Velkor.Zentrix.Look.Avatars;

/// <summary>A round picture of a player in a light ring.</summary>
static class AvatarTemplate
{
    public static AvatarView Build(float size)
    {
        var image = Image(null).Fill();
        image.Fit = PictureFit.Cover;
        return Stack(Icon("user", size * 0.5f, Palette.Night), Stack(image).Fill(size * 0.05f).Masked(size)).Size(size, size)
            .On(new PanelStyle { Fill = Gradient.Down(Palette.Soft, Palette.Violet), Radius = Corners.Full }).Named("Avatar")
            .Add(new AvatarView { AvatarImage = image });
    }
}
