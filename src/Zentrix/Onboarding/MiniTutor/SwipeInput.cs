using Velkor.Engine.Input;

namespace Velkor.Zentrix.Onboarding.MiniTutor;

/// <summary>Feels quick drags over its node; each counts once.</summary>
public sealed class SwipeInput : BaseViewBehaviour
{
    bool _isDragStarted;

    public event Action<SwipeDir>? Swiped;

    /// <summary>How far the pointer has to move at once.</summary>
    public float MinDeltaToSwipe { get; init; } = 10;

    protected override void OnCreated()
    {
        var area = Node.Add(new PointerArea());
        area.DragStarted += _ => _isDragStarted = true;
        area.Dragged += Drag;
    }

    void Drag(PointerEvent e)
    {
        if (!_isDragStarted || DirectionOf(e.Delta.X, e.Delta.Y) is not { } direction) return;
        _isDragStarted = false;
        Swiped?.Invoke(direction);
    }

    SwipeDir? DirectionOf(float x, float y) =>
        x < -MinDeltaToSwipe ? SwipeDir.Left
        : x > MinDeltaToSwipe ? SwipeDir.Right
        : y < -MinDeltaToSwipe ? SwipeDir.Down
        : y > MinDeltaToSwipe ? SwipeDir.Up
        : null;
}

public enum SwipeDir
{
    Left = 0,
    Right = 1,
    Up = 2,
    Down = 3,
}
