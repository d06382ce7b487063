/*
 * Remembers the node's offsets at start and moves the chosen edges inwards by the safe-area
 * insets. OnUpdate recomputes only when the insets or the chosen sides differ from the last ones
 * applied, and each computation starts from the remembered offsets.
 */
using System.Numerics;
using Velkor.Engine.Nodes;

namespace Velkor.Extras.Ui;

/// <summary>Keeps its node within the safe area at the given sides of the screen.</summary>
public sealed class SafeAreaScreenMargin : Component
{
    Vector2 _defaultOffsetMin;
    Vector2 _defaultOffsetMax;
    (SafeAreaState, Margins) _last;

    [Flags]
    public enum Margins : byte
    {
        Top = 2,
        Bottom = 4,
        Right = 8,
        Left = 16,
    }

    public required Margins Sides { get; set; }

    protected override void OnStart()
    {
        (_defaultOffsetMin, _defaultOffsetMax) = (Node.OffsetMin, Node.OffsetMax);
        Compute(SafeAreaState.Of(this));
    }

    protected override void OnUpdate()
    {
        var state = SafeAreaState.Of(this);
        // Sides is compared too, because it can be set while the node is in use.
        if ((state, Sides) != _last) Compute(state);
    }

    void Compute(SafeAreaState state)
    {
        _last = (state, Sides);
        Node.OffsetMin = _defaultOffsetMin + new Vector2(At(Margins.Left, state.Left), At(Margins.Bottom, state.Bottom));
        // Subtracted, because the upper right corner moves inwards towards smaller coordinates,
        // while the lower left one moves towards larger ones.
        Node.OffsetMax = _defaultOffsetMax - new Vector2(At(Margins.Right, state.Right), At(Margins.Top, state.Top));
    }

    float At(Margins side, float inset) => Sides.HasFlag(side) ? inset : 0;
}
