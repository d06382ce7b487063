namespace Velkor.Zentrix.Location;

public class LocationScreenView : BaseViewBehaviour
{
    public required Node ButtonsContainer { get; init; }
    public required Button CloseButton { get; init; }

    public readonly record struct Ctx
    {
        public required bool buttonsEnabled { get; init; }
        public required ObservableCommand closeScreenCommand { get; init; }
    }

    public virtual void SetCtx(Ctx ctx)
    {
        ButtonsContainer.Active = ctx.buttonsEnabled;
        CloseButton.Bind(ctx.closeScreenCommand);
    }
}
