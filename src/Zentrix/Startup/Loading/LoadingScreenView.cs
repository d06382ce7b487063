using Velkor.Engine.Drawing;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Core.Storage;
using Velkor.Zentrix.Screens.Avatars;

namespace Velkor.Zentrix.Startup.Loading;

/// <summary>Covers everything while the program starts, signs in, or goes into and out of a game.</summary>
public sealed class LoadingScreenView : BaseViewBehaviour
{
    CountedOverlay _overlay = null!;
    LoadingScreenVariantView _currentVariant = null!;

    public required IReadOnlyDictionary<LoadingScreenType, LoadingScreenVariantView> Variants { get; init; }
    public required IReadOnlyList<AvatarView> AvatarViews { get; init; }
    public required FadeGroup LoadingScreenFadeGroup { get; init; }

    public readonly record struct Ctx
    {
        public required ReadOnlyObservableValue<string?> avatarId { get; init; }
        public required ReadOnlyObservableValue<RemoteSpritesStorage?> spritesStorage { get; init; }
        public required IReadOnlyReactiveTrigger showScreen { get; init; }
        public required IReadOnlyReactiveTrigger hideScreen { get; init; }
        public required IReadOnlyReactiveEvent<LoadingScreenType> setType { get; init; }
    }

    public void SetCtx(Ctx ctx)
    {
        _overlay = new(LoadingScreenFadeGroup);
        Node.Own(ctx.showScreen.Subscribe(_overlay.Show));
        Node.Own(ctx.hideScreen.Subscribe(Hide));
        Node.Own(ctx.spritesStorage.SubscribeToChanges(storage => BindAvatars(storage, ctx.avatarId)));
        Node.Own(ctx.setType.Subscribe(SetType));

        foreach (var variant in Variants.Values) variant.Node.Active = false;
        _currentVariant = Variants[LoadingScreenType.Default];
        _currentVariant.Node.Active = true;
    }

    void Hide() => _overlay.Hide(_currentVariant.BeforeFadeOutDelaySeconds, _currentVariant.FadeAnimationDuration);

    void SetType(LoadingScreenType type)
    {
        _currentVariant.Node.Active = false;
        _currentVariant = Variants.GetValueOrDefault(type) ?? Variants[LoadingScreenType.Default];
        _currentVariant.Node.Active = true;
    }

    void BindAvatars(RemoteSpritesStorage? storage, ReadOnlyObservableValue<string?> avatarId)
    {
        if (storage is null) return;
        foreach (var view in AvatarViews) view.SetCtx(storage, avatarId);
    }
}
