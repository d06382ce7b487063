namespace Velkor.Zentrix.Notifications.Request;

/// <summary>Tells what notifications are good for. Who says no is told once more what there is to miss.</summary>
public sealed class NotificationsRequestScreenView : BaseViewBehaviour
{
    public required Button AllowButton { get; init; }
    public required Button NotAllowButton { get; init; }
    public required Button CloseButton { get; init; }
    public required Node RequestState { get; init; }
    public required Node NotAllowState { get; init; }

    public readonly record struct Ctx
    {
        public required Action onAllowButtonClick { get; init; }
        public required Action onNotAllowButtonClick { get; init; }
        public required Action onCloseButtonClick { get; init; }
    }

    public void SetCtx(Ctx ctx)
    {
        AllowButton.Clicked += ctx.onAllowButtonClick;
        CloseButton.Clicked += ctx.onCloseButtonClick;
        NotAllowButton.Clicked += () =>
        {
            RequestState.Active = NotAllowButton.Node.Active = false;
            NotAllowState.Active = true;
            ctx.onNotAllowButtonClick();
        };
    }
}
