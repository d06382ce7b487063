using Velkor.Zentrix.Activities.Recent;

namespace Velkor.Zentrix.Activities.Results;

public sealed class ActivitiesResultScreenView : BaseViewBehaviour
{
    public required Template<ActivityElementView> ActivityElementView { get; init; }
    public required Node ActivityElementsRoot { get; init; }
    public required Button CloseScreenButton { get; init; }
}
