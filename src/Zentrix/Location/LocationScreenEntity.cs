namespace Velkor.Zentrix.Location;

/// <summary>One location screen, for as long as it is on show.</summary>
public sealed class LocationScreenEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required Template<LocationScreenView> viewTemplate { get; init; }
        public required bool buttonsEnabled { get; init; }
        public required Action screenClosed { get; init; }
        public required Node root { get; init; }
    }

    public LocationScreenEntity(Ctx ctx)
    {
        var closeScreenCommand = AddUnsafe(new ObservableCommand());
        closeScreenCommand.Subscribe(ctx.screenClosed);
        var view = AttachComponent(ctx.root.Instantiate(ctx.viewTemplate));
        view.SetCtx(new() { buttonsEnabled = ctx.buttonsEnabled, closeScreenCommand = closeScreenCommand });
    }
}
