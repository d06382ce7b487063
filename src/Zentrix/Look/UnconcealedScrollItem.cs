namespace Velkor.Zentrix.Look;

/// <summary>Lies on a list in place of one of its rows, and stays at the edge when that row is out of sight.</summary>
public sealed class UnconcealedScrollItem : Component
{
    Ctx _ctx;

    public readonly record struct Ctx
    {
        public required ListView ListScroller { get; init; }
        public required int UnconcealedItemIndex { get; init; }
    }

    public void SetCtx(Ctx ctx) => _ctx = ctx;

    protected override void OnLateUpdate()
    {
        if (_ctx.ListScroller is not { } list) return;
        var top = list.TopOf(_ctx.UnconcealedItemIndex) - list.Scroll.Offset.Y;
        Node.AnchoredPosition = new(Node.AnchoredPosition.X, -Math.Clamp(top, 0, list.Node.Size.Y - Node.Size.Y));
    }
}
