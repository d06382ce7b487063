namespace Velkor.Zentrix.Look.Avatars;

/// <summary>A round picture of a player in a light ring.</summary>
public sealed class AvatarView : Component
{
    IDisposable? _following;
    string? _wanted;

    public AvatarView(float size)
    {
        AvatarImage.Fit = PictureFit.Cover;
        Stack(Icon("user", size * 0.5f, Palette.Night), Stack(AvatarImage).Fill(size * 0.05f).Masked(size)).Size(size, size)
            .On(new PanelStyle { Fill = Gradient.Down(Palette.Soft, Palette.Violet), Radius = Corners.Full }).Named("Avatar").Add(this);
    }

    public Image AvatarImage { get; } = Image(null).Fill();

    /// <summary>Shows the avatar at a URL. Can be called again for another player.</summary>
    public void Show(AvatarCache pictures, string? address) => Show(pictures, new ObservableValue<string?>(address));

    /// <summary>Shows a player's avatar, and updates it when it changes.</summary>
    public void Show(AvatarCache pictures, ReadOnlyObservableValue<string?> address)
    {
        _following?.Dispose();
        // List rows are reused: don't show the previous player's avatar while the new one loads.
        AvatarImage.Picture = null;
        _following = address.Subscribe(address => LoadAsync(pictures, address));
    }

    protected override void OnDestroyed() => _following?.Dispose();

    async void LoadAsync(AvatarCache pictures, string? address)
    {
        _wanted = address;
        try
        {
            var picture = await pictures.FindAsync(address).While(() => IsAlive);
            if (address == _wanted) AvatarImage.Picture = picture;
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
