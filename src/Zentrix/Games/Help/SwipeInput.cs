using System.Numerics;
using Velkor.Engine.Input;

namespace Velkor.Zentrix.Games.Help;

/// <summary>Detects swipes over its node, at most one per drag.</summary>
sealed class SwipeInput : Component
{
    /// <summary>How far the pointer has to move within one frame.</summary>
    const float MinDelta = 10;

    bool _isDragStarted;
    Vector2 _delta;

    public event Action<SwipeDirection>? Swiped;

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

    static SwipeDirection? DirectionOf(float x, float y) =>
        x < -MinDelta ? SwipeDirection.Left
        : x > MinDelta ? SwipeDirection.Right
        : y < -MinDelta ? SwipeDirection.Down
        : y > MinDelta ? SwipeDirection.Up
        : null;
}
