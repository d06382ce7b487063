using Velkor.Zentrix.Games.Blocks.Rules;

namespace Velkor.Zentrix.Games.Blocks.Figures;

/// <summary>A bonus that lies in its slot, with its name below it, or is being dragged.</summary>
public sealed class BonusView : SlotView
{
    // The root is scaled to half its size.
    const float PictureSize = 2.9f;

    readonly Image _picture = new();
    readonly Label _name = new() { Style = Styles.Small.In(Palette.White).Centered() };

    public BonusView(BlocksGame game, int slot) : base(game, slot)
    {
        new Node("Picture") { SizeDelta = new(PictureSize), Parent = VisibleNode }.Add(_picture);
        new Node("Name") { SizeDelta = new(300, 60), Scale = new(1 / BlocksScene.CellSize), Position = new(0, -0.98f), Parent = Node }.Add(_name);
    }

    public BonusData Data { get; private set; } = null!;

    public void Show(BonusData bonus)
    {
        Data = bonus;
        _picture.Picture = Game.Config.FindBonus(bonus.Type).Sprite;
        _name.SetTerm(bonus.Name);
        Appear();
    }

    protected override void OnTaken() => _name.Enabled = false;

    protected override void OnDragged() => Game.BonusDragAndDrop.Drag(this);

    protected override bool TryUse()
    {
        _name.Enabled = true;
        return Game.BonusDragAndDrop.Drop(this);
    }
}
