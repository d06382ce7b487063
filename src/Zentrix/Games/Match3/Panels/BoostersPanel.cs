using System.Numerics;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3.Panels;

public sealed class BoostersPanel : Component
{
    public const float Height = 260;

    readonly Dictionary<BoosterType, BoosterButton> _buttons = [];
    readonly IReadOnlyList<Booster> _boosters;

    public BoostersPanel(IReadOnlyList<Booster> boosters, Action<BoosterType> pressed)
    {
        _boosters = boosters;
        foreach (var booster in boosters) _buttons[booster.Type] = new(booster, () => pressed(booster.Type));
        Row([.. boosters.Select(booster => _buttons[booster.Type].Height(Height).Grow().Node)]).Gap(Spacing.Medium).Named("Boosters").Add(this);
    }

    public BoosterButton this[BoosterType type] => _buttons[type];

    /// <summary>Shows the current state, ignoring tiles that are still flying.</summary>
    public void Show()
    {
        foreach (var button in _buttons.Values) button.Show();
    }

    /// <summary>The position of the booster that is charged by this color; null if there is none.</summary>
    public Vector2? TargetFor(TileColor color) => Find(color)?.Node.ScreenRect.Center;

    public void Charge(TileColor color) => Find(color)?.Charge();

    BoosterButton? Find(TileColor color) =>
        _boosters.FirstOrDefault(booster => booster.Charge > 0 && booster.Color == color) is { } charged ? _buttons[charged.Type] : null;
}
