/*
 * Reads the battle's state in each update and copies it to the lives, the fuel bar and two boost
 * slots. It subscribes to nothing and keeps no state of its own, so the panel can't fall behind
 * the battle.
 */
using Velkor.Engine.Layout;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Games.TankGame.Playfield;
using Velkor.Zentrix.Games.TankGame.Rules;

namespace Velkor.Zentrix.Games.TankGame.Panels;

/// <summary>Shows the tanks in reserve, the fuel, and the time left of boosts.</summary>
sealed class StatusPanel : Component
{
    public const float Height = 128;

    readonly Battle _battle;
    readonly Label _lives = Line("", Styles.Number);
    readonly ProgressBar _fuel = Kit.Progress(Surfaces.Green, 44);
    /// <summary>
    /// Lies in the same place as the normal bar. Exactly one of the two is active, which changes
    /// the color when fuel gets low.
    /// </summary>
    readonly ProgressBar _lowFuel = Kit.Progress(Surfaces.Coral, 44);
    readonly BoostSlot[] _slots = [new(), new()];

    public StatusPanel(Battle battle)
    {
        _battle = battle;
        var fuel = Stack(_fuel.Fill(), _lowFuel.Fill()).Height(44).Grow();
        Row(Picture("life"), _lives.Width(60), Picture("fuel"), fuel, _slots[0], _slots[1]).Gap(Spacing.Small).Across(Align.Center)
            .Pad((Spacing.Medium, 0)).On(Surfaces.Card).Named("Status").Add(this);
    }

    protected override void OnUpdate()
    {
        _lives.Text = $"{_battle.Lives}";
        var isLow = _battle.Fuel < TankContent.LowFuel;
        (_fuel.Node.Active, _lowFuel.Node.Active) = (!isLow, isLow);
        (isLow ? _lowFuel : _fuel).UpdateProgress(_battle.Fuel / TankContent.FullFuel);
        // The slots match the battle's boosts by index, so there must be an entry for each slot,
        // null if it is free.
        for (var i = 0; i < _slots.Length; i++)
        {
            var boost = _battle.Boosts[i];
            // A shield can be gone while its boost is still listed; the slot is then shown as
            // empty.
            _slots[i].Show(boost is { Kind: PickupKind.Shield } && !_battle.HasShield ? null : boost);
        }
    }

    static Node Picture(string name) => Image(TankArt.Find(name)).Size(80, 80);
}
