/*
 * Turns a bonus that is held over the field into marked cells and, on release, into a strike.
 * BonusView calls Drag while it moves and Drop when it is let go; both take the block under the
 * bonus as the target. BonusStrike changes the field first, and the effects then work from the
 * list of blocks it returns. Points go to PendingPoints instead of straight to the host.
 */
using Velkor.Engine.Tweens;
using Velkor.Engine.World;
using Velkor.Zentrix.Games.Blocks.Playfield;
using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Blocks.Figures;

/// <summary>Handles dragging and dropping of a bonus: previews the cells that it would hit, then clears them.</summary>
sealed class BonusDragAndDrop(BlocksGame game)
{
    /// <summary>
    /// TrailStyle emits for the same time, so the trail stops growing when the flight ends.
    /// </summary>
    const float FlightDuration = 0.4f;

    /// <summary>The seconds between the bursts of neighboring blocks.</summary>
    const float BurstDelay = 0.05f;

    static readonly ParticleStyle SmokeStyle = ParticleStyles.Smoke(3, Palette.Gold, Palette.Violet, Palette.Coral) with { Picture = Shapes.Glow, Glows = true };
    static readonly ParticleStyle SparksStyle = ParticleStyles.Sparks(2, Palette.GoldLight, Palette.Gold, Palette.White);

    static readonly ParticleStyle TrailStyle = new()
    {
        Glows = true,
        Rate = 150,
        Duration = FlightDuration,
        Area = ParticleArea.Circle(0.25f),
        Speed = new(0, 1),
        Size = new(0.15f, 0.6f),
        Lifetime = new(0.2f, 0.6f),
        Colors = [Palette.Gold, Palette.GoldLight, Palette.Coral],
        SizeOverLife = new(new(0, 1), new(1, 0)),
    };

    /// <summary>
    /// The target previewed last, or null if there is none.
    /// </summary>
    Cell? _preview;

    FieldView View => game.Scene.FieldView;

    public void Drag(BonusView bonus) => ShowPreview(bonus.Data.Type, TargetOf(bonus));

    /// <summary>Returns false if the bonus isn't over the field; it then stays in its slot.</summary>
    public bool Drop(BonusView bonus)
    {
        // Comes before the target check, so that the marks also go when the drop is refused.
        ShowPreview(bonus.Data.Type, null);
        if (TargetOf(bonus) is not { } target) return false;
        game.Use(bonus.Data);
        var (points, blocks) = BonusStrike.Hit(game.Field, bonus.Data, target);
        Show(bonus.Data.Type, target, blocks);
        // A strike without points counts as a failed drop for the combo, yet the bonus is used up
        // and the method still returns true.
        if (points == 0) game.Scene.Combo.Fail();
        else game.PendingPoints.Add(points, blocks, "", FieldView.CenterOf(target));
        game.Haptics.Play(HapticType.LightImpact);
        Shake();
        // The UFO comes from above and hits harder.
        if (bonus.Data.Type == BonusType.Ufo && points > 0) Shake();
        return true;
    }

    void Shake() => game.Scene.Camera.Shake(0.2f, 0.2, vibrato: 4);

    /// <summary>
    /// Null if no block of the field lies under the bonus.
    /// </summary>
    Cell? TargetOf(BonusView bonus) => View.GetBlockAtPosition(bonus.CurrentPosition)?.BlockData.Cell;

    void ShowPreview(BonusType type, Cell? target)
    {
        // Dragging calls this again and again, but the marks change only with the target cell. The
        // type isn't compared, so the next bonus relies on Drop having set the preview back to
        // null.
        if (target == _preview) return;
        _preview = target;
        // The mark sits where the effect begins, which for a rocket or a UFO is the edge of the
        // field; the highlight covers the cells that would be hit.
        View.Mark(target is { } cell ? StartOf(type, cell) : null, game.Config.FindBonus(type).PreviewSprite);
        View.Highlight(target is { } at ? BonusStrike.CellsOf(type, at) : []);
    }

    /// <summary>The cell where the effect of the bonus begins.</summary>
    static Cell StartOf(BonusType type, Cell target) => type switch
    {
        BonusType.Rocket => target with { X = 0 },
        BonusType.Ufo => target with { Y = Field.Side - 1 },
        _ => target,
    };

    /// <summary>Plays the effects only; the blocks have already been removed from the field.</summary>
    void Show(BonusType type, Cell target, IReadOnlyList<ClearedBlock> blocks)
    {
        // A rocket aimed at (3, 5) starts at (0, 5) and flies along row 5 to the last column. A
        // UFO with the same target starts in the last row of column 3 and flies to (3, 0).
        var start = StartOf(type, target);
        switch (type)
        {
            case BonusType.Rocket:
                Fly(type, start, target with { X = Field.Side - 1 });
                // The delay grows by column, so the bursts follow the rocket: column 0 at once,
                // column 4 after 0.2 seconds.
                foreach (var block in blocks) View.Burst(block.Cell, BurstDelay * block.Cell.X);
                App.Sounds.PlayOnce(Clips.BonusRocket);
                break;
            case BonusType.Ufo:
                Fly(type, start, target with { Y = 0 });
                foreach (var block in blocks) View.Burst(block.Cell, BurstDelay * block.Cell.Y);
                App.Sounds.PlayOnce(Clips.BonusUfo);
                break;
            default:
                AddEffect(SmokeStyle, target);
                AddEffect(SparksStyle, target);
                foreach (var block in blocks) View.Burst(block.Cell);
                App.Sounds.PlayOnce(Clips.BonusBomb);
                break;
        }
    }

    /// <summary>Moves a picture of the bonus from one cell to another, with a trail.</summary>
    void Fly(BonusType type, Cell from, Cell to)
    {
        // The trail's node is the one that moves, and carries the picture as its child. On arrival
        // only the picture is destroyed; the trail stays until its particles have finished, so it
        // fades out instead of vanishing.
        var trail = AddEffect(TrailStyle, from);
        var flyer = new Node($"{type}") { SizeDelta = new(1.6f), Parent = trail }.Add(new Image { Picture = game.Config.FindBonus(type).Sprite });
        trail.MoveLocalTo(FieldView.CenterOf(to), FlightDuration).Ease(Ease.Linear).OnComplete(flyer.Node.Destroy);
    }

    Particles AddEffect(ParticleStyle style, Cell cell)
    {
        var effect = new Node("Effect") { Position = FieldView.CenterOf(cell), Parent = game.Scene.EffectsRoot }.Add(new Particles { Style = style });
        // Each effect removes its own node, so callers needn't keep track of it.
        effect.Finished += effect.Node.Destroy;
        effect.Play();
        return effect;
    }
}
