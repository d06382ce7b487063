namespace Velkor.Zentrix.Onboarding.MiniTutor;

public sealed class MiniTutorView : BaseViewBehaviour
{
    public required MiniTutorWidget MiniTutorWidget { get; init; }
    public required Button CloseButton { get; init; }

    /// <summary>Takes the place of the next button on the last step.</summary>
    public required Button DoneButton { get; init; }
}
