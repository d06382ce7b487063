namespace Velkor.Zentrix.Look.Avatars;

/// <summary>Shows a player's avatar and follows its changes.</summary>
public sealed class AvatarView : BaseViewBehaviour
{
    RemoteSpritesStorage _spritesStorage = null!;
    IDisposable? _subscription;
    string? _wanted;

    public required Image AvatarImage { get; init; }

    /// <summary>May be called again for another avatar.</summary>
    public void SetCtx(RemoteSpritesStorage spritesStorage, ReadOnlyObservableValue<string?> avatarImage)
    {
        _spritesStorage = spritesStorage;
        _subscription?.Dispose();
        // The next player in a row of a list never wears the face of the last one.
        AvatarImage.Picture = null;
        _subscription = avatarImage.Subscribe(OnAvatarChanged);
    }

    protected override void OnDestroyed()
    {
        _subscription?.Dispose();
        base.OnDestroyed();
    }

    async void OnAvatarChanged(string? image)
    {
        _wanted = image;
        try
        {
            var picture = await Keep(_spritesStorage.GetSpriteAsync(image));
            if (image == _wanted) AvatarImage.Picture = picture;
        }
        catch (Exception error)
        {
            Debug.LogException(error);
        }
    }
}
