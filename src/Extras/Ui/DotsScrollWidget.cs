using System.Numerics;
using Velkor.Engine.Nodes;
using Velkor.Engine.Reactive;

namespace Velkor.Extras.Ui;

/// <summary>A page indicator: one dot per page, with a marker on the current one.</summary>
public sealed class DotsScrollWidget : BaseViewBehaviour
{
    IDisposable? _activeIndex;

    public required ItemsListWidget DotsListWidget { get; init; }

    public required Node ActiveDot { get; init; }

    public void SetCtx(Ctx ctx)
    {
        _activeIndex?.Dispose();
        // Otherwise, the marker would be destroyed together with the old dot that it is on.
        ActiveDot.SetParent(Node);
        DotsListWidget.SetCtx(ctx.DotsCount);
        _activeIndex = ctx.ActiveIndex.Subscribe(MoveActiveDot);
    }

    protected override void OnDestroyed()
    {
        _activeIndex?.Dispose();
        base.OnDestroyed();
    }

    void MoveActiveDot(int index)
    {
        if (DotsListWidget.GetItemWidget(index) is not { } dot) return;
        ActiveDot.SetParent(dot);
        ActiveDot.Position = Vector2.Zero;
    }

    public readonly record struct Ctx(int DotsCount, IReadOnlyObservableValue<int> ActiveIndex);
}
