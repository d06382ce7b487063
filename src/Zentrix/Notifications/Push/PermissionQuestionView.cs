namespace Velkor.Zentrix.Notifications.Push;

/// <summary>Asks as the system of a phone would.</summary>
sealed class PermissionQuestionView : BaseViewBehaviour
{
    public required Button AllowButton { get; init; }
    public required Button RefuseButton { get; init; }

    public void SetCtx(Action<bool> answer)
    {
        // A game that is about to begin waits for the answer.
        Node.Own(App.Clock.Hold());
        AllowButton.Clicked += () => answer(true);
        RefuseButton.Clicked += () => answer(false);
    }
}
