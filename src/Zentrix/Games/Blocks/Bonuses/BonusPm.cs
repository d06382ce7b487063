using Velkor.Engine.Sound;
using Velkor.Engine.Tweens;
using Velkor.Engine.World;
using Velkor.Zentrix.Games.Blocks.Figures;
using Velkor.Zentrix.Games.Blocks.Playfield;
using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Games.Blocks.Bonuses;

/// <summary>A kind of bonus: it shows what it would hit while it is held, and clears that where it is dropped.</summary>
public abstract class BonusPm : BaseDisposable
{
    const float FlightDuration = 0.4f;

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

    readonly BlocksCtx _ctx;
    readonly ClearReward _reward;
    readonly BonusConfig _config;
    readonly Clip _activationSound;
    Cell? _preview;

    protected BonusPm(BlocksCtx ctx, ClearReward reward, BonusType type, Clip activationSound)
    {
        (_ctx, _reward, _config, _activationSound) = (ctx, reward, ctx.Config.FindBonus(type), activationSound);
        AddUnsafe(ctx.OnDragBonus.Subscribe((bonus, _) =>
        {
            if (bonus.BonusData.Type == type) ShowPreview(TargetOf(bonus));
        }));
        AddUnsafe(ctx.OnPlaceBonus.Subscribe((bonus, _) =>
        {
            if (bonus.BonusData.Type != type) return;
            ShowPreview(null);
            if (TargetOf(bonus) is { } target) Use(bonus, target);
        }));
    }

    protected FieldView View => _ctx.Scene.FieldView;

    /// <summary>The cell where its effect begins.</summary>
    protected abstract Cell StartFor(Cell target);

    /// <summary>The field is empty there already; this only shows it.</summary>
    protected abstract void Show(Cell target, IReadOnlyList<ClearedBlock> blocks);

    /// <summary>Sends the bonus itself from one cell to another, with a trail behind.</summary>
    protected void Fly(Cell from, Cell to)
    {
        var trail = AddEffect(TrailStyle, from);
        var flyer = new Node(_config.Type.ToString()) { SizeDelta = new(1.6f), Parent = trail }.Add(new Image { Picture = _config.Sprite });
        trail.MoveLocalTo(FieldView.CenterOf(to), FlightDuration).Ease(Ease.Linear).OnComplete(flyer.Node.Destroy);
    }

    protected void Explode(Cell cell)
    {
        AddEffect(SmokeStyle, cell);
        AddEffect(SparksStyle, cell);
    }

    Particles AddEffect(ParticleStyle style, Cell cell)
    {
        var effect = new Node("Effect") { Position = FieldView.CenterOf(cell), Parent = _ctx.Scene.EffectsRoot }.Add(new Particles { Style = style });
        effect.Finished += effect.Node.Destroy;
        effect.Play();
        return effect;
    }

    Cell? TargetOf(BonusView bonus) => View.GetBlockAtPosition(bonus.CurrentPosition)?.BlockData.MatrixPosition;

    void ShowPreview(Cell? target)
    {
        if (target == _preview) return;
        _preview = target;
        View.Mark(target is { } cell ? StartFor(cell) : null, _config.PreviewSprite);
        View.Shine(target is { } at ? BonusStrike.CellsOf(_config.Type, at) : []);
    }

    void Use(BonusView bonus, Cell target)
    {
        _ctx.OnPlaceBonusSuccess.Notify(bonus, true);
        var (points, blocks) = BonusStrike.Hit(_ctx.Field, bonus.BonusData, target);
        Show(target, blocks);
        if (points == 0) _ctx.OnSkipCombo.Notify();
        else _reward.Add(points, "", FieldView.CenterOf(target));

        _ctx.Haptics.Play(HapticTypes.LIGHT_IMPACT);
        _ctx.Scene.Camera.Shake(0.2f, 0.2f);
        App.Sounds.PlayOnce(_activationSound);
    }
}
