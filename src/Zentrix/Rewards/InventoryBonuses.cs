using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Rewards;

/// <summary>The player's bonuses: medal multipliers with their remaining time, and games without ads.</summary>
public sealed class InventoryBonuses : Component
{
    readonly IReadOnlyObservableList<Modifier> _modifiers;
    readonly IReadOnlyObservableValue<uint> _noAds;

    public InventoryBonuses(IReadOnlyObservableList<Modifier> modifiers, IReadOnlyObservableValue<uint> noAds)
    {
        (_modifiers, _noAds) = (modifiers, noAds);
        Row().Gap(Spacing.Medium).FitWidth().FitHeight().Named("Bonuses").Add(this);
        Node.Own(modifiers.ObserveCountChanged().Subscribe(_ => Show()));
        Node.Own(noAds.SubscribeToChanges(_ => Show()));
        Show();
    }

    void Show()
    {
        Refill(Node, _modifiers, BuildModifier);
        Node.Active = _modifiers.Count > 0 || _noAds.Value > 0;
        if (_noAds.Value == 0) return;
        Build("no-ads", Fit(Term("InventoryBonus.NoAds.Games", Styles.Small, _noAds.Value))).SetParent(Node);
    }

    static Node BuildModifier(Modifier modifier)
    {
        var time = Line("", Styles.Small);
        var view = Build("medal-multiplier", Line($"x{modifier.Amount}", Styles.Strong), time);
        view.Own(App.Clock.Unscaled.Every(1, ShowTime));
        ShowTime();
        return view;

        void ShowTime() => time.SetTerm(() => Durations.Exact(modifier.End - App.Clock.UtcNow));
    }

    static Node Build(string item, params ReadOnlySpan<Node?> texts) =>
        Row(Item(item, 72), Column(texts)).Gap(Spacing.Small).Pad((Spacing.Small, Spacing.Small)).On(Surfaces.Well);
}
