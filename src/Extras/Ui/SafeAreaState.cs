using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Drawing;
using Velkor.Engine.Nodes;

namespace Velkor.Extras.Ui;

/// <summary>The safe-area insets at each side of the screen, in the UI units of a node (see <see cref="UiCanvas"/>).</summary>
readonly record struct SafeAreaState(Vector2 Resolution, Rect SafeArea, float Scale)
{
    public float Left => SafeArea.Left / Scale;
    public float Bottom => SafeArea.Bottom / Scale;
    public float Right => (Resolution.X - SafeArea.Right) / Scale;
    public float Top => (Resolution.Y - SafeArea.Top) / Scale;

    public static SafeAreaState Of(IHasNode item) => new(Screen.Size, App.Screen.SafeArea, UiCanvas.ScaleAt(item));
}
