using System.Numerics;
using Velkor.Engine.Input;

namespace Velkor.Zentrix.Games.Help;

/// <summary>Detects swipes over its node, at most one per drag.</summary>
sealed class SwipeInput : Component
{
    bool _isDragStarted;
    Vector2 _delta;

    public event Action<SwipeDirection>? Swiped;

    /// <summary>How far the pointer has to move within one frame.</summary>
    public float MinDeltaToSwipe { get; init; } = 10;

    protected override void OnCreated()
    {
        var area = Node.Add(new PointerArea());
        area.DragStarted += _ => _isDragStarted = true;
        area.Dragged += e => _delta += e.Delta;
    }

    // Once per frame rather than per event: a precise mouse reports many small movements.
    protected override void OnUpdate()
    {
        var delta = _delta;
        _delta = default;
        if (!_isDragStarted || DirectionOf(delta.X, delta.Y) is not { } direction) return;
        _isDragStarted = false;
        Swiped?.Invoke(direction);
    }

    SwipeDirection? DirectionOf(float x, float y) =>
        x < -MinDeltaToSwipe ? SwipeDirection.Left
        : x > MinDeltaToSwipe ? SwipeDirection.Right
        : y < -MinDeltaToSwipe ? SwipeDirection.Down
        : y > MinDeltaToSwipe ? SwipeDirection.Up
        : null;
}
