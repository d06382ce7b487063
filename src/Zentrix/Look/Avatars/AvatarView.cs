namespace Velkor.Zentrix.Look.Avatars;

/// <summary>A player's avatar, cropped to a circle with a light ring.</summary>
public sealed class AvatarView : Component
{
    IDisposable? _subscription;
    string? _latestUrl;

    public AvatarView(float size)
    {
        AvatarImage.Fit = PictureFit.Cover;
        Stack(Icon("user", size * 0.5f, Palette.Night), Stack(AvatarImage).Fill(size * 0.05f).Masked(size)).Size(size, size)
            .On(new PanelStyle { Fill = Gradient.Down(Palette.Soft, Palette.Violet), Radius = Corners.Full }).Named("Avatar").Add(this);
    }

    public Image AvatarImage { get; } = Image(null).Fill();

    /// <summary>Shows the avatar at a URL. Can be called again for another player.</summary>
    public void Show(AvatarCache avatars, string? url) => Show(avatars, new ObservableValue<string?>(url));

    /// <summary>Shows a player's avatar, and updates it when it changes.</summary>
    public void Show(AvatarCache avatars, IReadOnlyObservableValue<string?> url)
    {
        _subscription?.Dispose();
        // List rows are reused: don't show the previous player's avatar while the new one loads.
        AvatarImage.Picture = null;
        _subscription = url.Subscribe(url => Load(avatars, url));
    }

    protected override void OnDestroyed() => _subscription?.Dispose();

    async void Load(AvatarCache avatars, string? url)
    {
        _latestUrl = url;
        try
        {
            var picture = await avatars.FindAsync(url).While(() => IsAlive);
            if (url == _latestUrl) AvatarImage.Picture = picture;
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
