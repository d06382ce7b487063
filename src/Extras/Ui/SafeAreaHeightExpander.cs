/*
 * Remembers the node's size at start and, whenever the safe-area state changes, sets the height to
 * that size plus the current inset.
 */
using System.Numerics;
using Velkor.Engine.Nodes;

namespace Velkor.Extras.Ui;

/// <summary>Adds the safe-area inset at the top or bottom of the screen to its node's height.</summary>
public sealed class SafeAreaHeightExpander : Component
{
    Vector2 _defaultSize;
    SafeAreaState _last;

    public enum Side : byte
    {
        Top = 0,
        Bottom = 1,
    }

    public required Side At { get; init; }

    protected override void OnStart()
    {
        _defaultSize = Node.Size;
        Compute(SafeAreaState.Of(this));
    }

    protected override void OnUpdate()
    {
        var state = SafeAreaState.Of(this);
        if (state != _last) Compute(state);
    }

    void Compute(SafeAreaState state)
    {
        _last = state;
        // Starts from the default size, so insets don't add up: a height of 100 with an inset of
        // 20, then 30, becomes 120, then 130.
        Node.Size = _defaultSize + new Vector2(0, At == Side.Top ? state.Top : state.Bottom);
        // Follows the new height only if a preferred height is already set.
        if (Node.PreferredHeight is not null) Node.PreferredHeight = Node.Size.Y;
    }
}
