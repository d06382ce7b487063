using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Menu;

/// <summary>A tooltip with the exact number of gems. The next press anywhere hides it.</summary>
sealed class ExactGemsTooltip : Component
{
    public ExactGemsTooltip(IReadOnlyObservableValue<uint> gems)
    {
        var amount = Line("", Styles.Number);
        Row(Item("gem", 52), amount).Gap(Spacing.Small).Pad((Spacing.Medium, Spacing.Small)).FitWidth().FitHeight()
            .On(Surfaces.Raised).With(new PopIn()).Over(Anchor.Top, y: -100).Hidden().OnLayer(ScreenLayer.Rewards).Named("AllGems").Add(this);
        Node.Own(gems.Subscribe(balance => amount.Text = $"{balance:N0}"));
    }

    protected override void OnUpdate()
    {
        if (App.Pointer.WasReleased) Node.Active = false;
    }
}
