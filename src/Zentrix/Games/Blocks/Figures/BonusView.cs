using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Games.Blocks.Rules;

namespace Velkor.Zentrix.Games.Blocks.Figures;

/// <summary>A bonus in its slot, with its name below, or in the player's hand.</summary>
public sealed class BonusView : SlotView
{
    // The root is shown at half its size.
    const float PictureSize = 3.3f;

    readonly Image _picture = new();
    readonly Label _name = new() { Style = Styles.Small.In(Palette.White).Centered() };

    public BonusData BonusData { get; private set; } = null!;

    public void SetBonusData(BonusData bonus, int slot)
    {
        BonusData = bonus;
        _picture.Picture = Ctx.Config.FindBonus(bonus.Type).Sprite;
        _name.Text = Translate(bonus.Name);
        PlaySpawnAnimation(slot);
    }

    protected override void OnCtxSet()
    {
        new Node("Picture") { SizeDelta = new(PictureSize), Parent = Shown }.Add(_picture);
        new Node("Name") { SizeDelta = new(300, 60), Scale = new(1 / BlocksScene.CellSize), Position = new(0, -1.25f), Parent = Node }.Add(_name);
        Node.Own(Ctx.OnPlaceBonusSuccess.Subscribe((bonus, success) =>
        {
            if (success && bonus == this) Node.Active = false;
        }));
    }

    protected override void OnTaken() => _name.Enabled = false;

    protected override void OnDragged() => Ctx.OnDragBonus.Notify(this, CurrentPosition);

    protected override void OnPlaced(Vector2 position)
    {
        _name.Enabled = true;
        Ctx.OnPlaceBonus.Notify(this, position);
    }
}
