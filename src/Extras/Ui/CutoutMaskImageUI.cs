using Velkor.Engine.Drawing;
using Velkor.Engine.Widgets;

namespace Velkor.Extras.Ui;

/// <summary>A colored area with a hole at the position of a sibling mask.</summary>
public sealed class CutoutMaskImageUI : Cutout
{
    protected override void OnStart()
    {
        var mask = Node.Parent?.Children.Select(sibling => sibling.Get<Mask>()).FirstOrDefault(mask => mask is not null);
        if (mask is null) return;
        (Targets, Radius, Margin) = ([mask.Node], mask.Radius, 0);
    }
}
