/*
 * Puts the update notice on the screen as soon as it is constructed, with no trigger to wait for.
 * The notice is attached to the entity, and pressing its button opens a store link but leaves the
 * notice standing.
 */
using Velkor.Engine.Platform;
using Velkor.Zentrix.Core.Data;

namespace Velkor.Zentrix.Screens.Notices;

/// <summary>The version is too old: the only way on leads to the store.</summary>
public sealed class MandatoryUpdateScreenEntity : BaseDisposable
{
    readonly Ctx _ctx;

    public readonly record struct Ctx
    {
        public required Template<MandatoryUpdateScreenView> viewPrefab { get; init; }
        public required string androidStoreLink { get; init; }
        public required string iosStoreLink { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public MandatoryUpdateScreenEntity(Ctx ctx)
    {
        _ctx = ctx;
        var view = AttachComponent(ctx.UiBuilderCtx.UiRoot.Instantiate(ctx.viewPrefab));
        view.UpdateButton.Clicked += OpenStore;
    }

    void OpenStore()
    {
        // The link depends on the device kind; on kinds other than these two the press opens
        // nothing.
        if (App.Device.Kind == DeviceKind.IPhone) App.Device.OpenAddress(_ctx.iosStoreLink);
        else if (App.Device.Kind == DeviceKind.Android) App.Device.OpenAddress(_ctx.androidStoreLink);
    }
}
