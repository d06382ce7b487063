using System.Numerics;
using Velkor.Engine.Input;
using Velkor.Engine.Tweens;
using Velkor.Engine.World;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Blocks.Figures;

/// <summary>
/// What waits in a slot to be dragged onto the field. Its place changes at once, for the rules; what the player sees
/// glides after it.
/// </summary>
public abstract class SlotView : BaseViewBehaviour
{
    const float SpawnStateScale = 0.25f;
    const float NormalStateScale = 0.5f;
    const double SpawnDelay = 0.1;

    static readonly Vector2 TouchSize = new(2.66f, 3);

    static readonly ParticleStyle TakeStyle = new()
    {
        Burst = 10,
        Area = ParticleArea.Circle(0.7f),
        Speed = new(0.8f, 2.5f),
        Drag = 3,
        Size = new(0.06f, 0.16f),
        Lifetime = new(0.2f, 0.45f),
        Colors = [Palette.White, Palette.Soft],
        SizeOverLife = new(new(0, 1), new(1, 0)),
    };

    readonly Node _dynamicRoot = new("DynamicRoot");
    readonly PointerArea _area = new();
    readonly Particles _takeEffect = new() { Style = TakeStyle };
    Vector2 _grip;
    bool _isHeld;

    /// <summary>Where it is, and not where it still seems to be.</summary>
    public Vector2 CurrentPosition => _dynamicRoot.WorldPosition;

    protected BlocksCtx Ctx { get; private set; } = null!;

    /// <summary>What the player sees.</summary>
    protected Node Shown { get; } = new("Shown");

    protected virtual float DragStateScale => NormalStateScale;

    bool CanBeHeld => Ctx.GameState.Value != GameState.GameOver && !Ctx.Host.IsPaused.Value && Ctx.InputAllowed.Value;

    public void SetCtx(BlocksCtx ctx)
    {
        Ctx = ctx;
        Node.SizeDelta = TouchSize;
        Node.Add(_area);
        Node.Add(_takeEffect);
        _dynamicRoot.SetParent(Node);
        Shown.SetParent(_dynamicRoot);
        _area.Pressed += Press;
        _area.Moved += Drag;
        _area.Released += _ => Release();
        Node.Own(ctx.GameState.SubscribeToChanges(_ => ReleaseIfStopped()));
        Node.Own(ctx.InputAllowed.SubscribeToChanges(_ => ReleaseIfStopped()));
        Node.Own(ctx.Host.IsPaused.SubscribeToChanges(_ => Release()));
        OnCtxSet();
        Node.Active = false;
    }

    /// <summary>Grows into the slot, one slot after the other.</summary>
    protected void PlaySpawnAnimation(int slot) => Node.Own(App.Clock.Game.After(slot * SpawnDelay, () =>
    {
        Node.Active = true;
        App.Tweens.Complete(Shown);
        App.Tweens.Kill(_dynamicRoot);
        _dynamicRoot.ScaleTo(NormalStateScale, Ctx.Config.SpawnFigureDuration).From(SpawnStateScale).Ease(Ctx.Config.SpawnFigureEase);
    }));

    protected virtual void OnCtxSet() { }

    protected abstract void OnTaken();

    protected abstract void OnDragged();

    /// <summary>Whoever can use it answers at once.</summary>
    protected abstract void OnPlaced(Vector2 position);

    void Press(PointerEvent e)
    {
        if (!CanBeHeld) return;
        _isHeld = true;
        App.Tweens.Complete(_dynamicRoot);
        _grip = CurrentPosition - Ctx.Scene.Camera.ScreenToWorld(e.Position) + new Vector2(0, Ctx.Config.FigureYPositionOffset);
        Node.BringToFront();
        OnTaken();
        Glide(PlaceFor(e), DragStateScale, Pace.Quick);
        App.Sounds.PlayOnce(Clips.BlockPickUp);
        _takeEffect.Play();
    }

    void Drag(PointerEvent e)
    {
        if (!_isHeld) return;
        _dynamicRoot.WorldPosition = PlaceFor(e);
        OnDragged();
    }

    void Release()
    {
        if (!_isHeld) return;
        _isHeld = false;
        OnPlaced(Ctx.GameState.Value != GameState.GameOver && Ctx.InputAllowed.Value ? CurrentPosition : Node.WorldPosition);
        Glide(Node.WorldPosition, NormalStateScale, Pace.Normal);
    }

    void ReleaseIfStopped()
    {
        if (!CanBeHeld) Release();
    }

    Vector2 PlaceFor(PointerEvent e) => Ctx.Scene.Camera.ScreenToWorld(e.Position) + _grip;

    void Glide(Vector2 position, float scale, float seconds)
    {
        var (seenAt, seenScale) = (Shown.WorldPosition, Shown.Scale * _dynamicRoot.Scale);
        _dynamicRoot.WorldPosition = position;
        _dynamicRoot.Scale = new(scale);
        App.Tweens.Kill(Shown);
        Shown.MoveTo(default, seconds).From((seenAt - position) / scale);
        Shown.ScaleTo(1, seconds).From(seenScale / scale);
    }
}
