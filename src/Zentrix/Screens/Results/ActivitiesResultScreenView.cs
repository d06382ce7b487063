/*
 * Exposes what is needed to fill the results list and to react to its closing, without doing
 * either.
 */
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Screens.Recent;

namespace Velkor.Zentrix.Screens.Results;

public sealed class ActivitiesResultScreenView : BaseViewBehaviour
{
    public required Template<ActivityElementView> ActivityElementView { get; init; }
    public required Node ActivityElementsRoot { get; init; }
    public required Button CloseScreenButton { get; init; }
}
