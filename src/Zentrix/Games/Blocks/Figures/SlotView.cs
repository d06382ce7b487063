using System.Numerics;
using Velkor.Engine.Input;
using Velkor.Engine.Tweens;
using Velkor.Engine.World;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Blocks.Figures;

/// <summary>A draggable item in a slot. Its logical position changes at once; the visible node follows with a tween.</summary>
public abstract class SlotView : Component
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

    readonly Node _logicalNode = new("Logical");
    readonly PointerArea _area = new();
    readonly Particles _takeEffect = new() { Style = TakeStyle };
    readonly int _slot;
    Vector2 _dragOffset;
    bool _isHeld;

    protected SlotView(BlocksGame game, int slot)
    {
        (Game, _slot) = (game, slot);
        new Node($"{GetType().Name}[{slot}]") { SizeDelta = TouchSize, Active = false }.Add(this);
        Node.Add(_area);
        Node.Add(_takeEffect);
        _logicalNode.SetParent(Node);
        VisibleNode.SetParent(_logicalNode);
        _area.Pressed += Press;
        _area.Moved += Drag;
        _area.Released += e =>
        {
            // The drag was canceled by another window: return the item to its slot first, so that it isn't used.
            if (_isHeld && e.IsCanceled) GlideHome();
            Release();
        };
    }

    /// <summary>The logical world position; the visible node may still be moving there.</summary>
    public Vector2 CurrentPosition => _logicalNode.WorldPosition;

    protected BlocksGame Game { get; }

    protected Node VisibleNode { get; } = new("Shown");

    protected virtual float DragStateScale => NormalStateScale;

    /// <summary>Drops the item where it is, and uses it if that is possible there.</summary>
    public void Release()
    {
        if (!_isHeld) return;
        _isHeld = false;
        Game.Scene.Messages.SetFaded(false);
        if (TryUse()) Node.Active = false;
        else if (!Game.IsLocked) App.Sounds.PlayOnce(Clips.BlockRefused);
        GlideHome();
        // Otherwise, the item would stay in mid-air until the game resumes.
        if (Game.Host.IsPaused.Value) App.Tweens.Complete(VisibleNode);
    }

    /// <summary>
    /// Scales the item up; each slot starts a little later than the one before. Uses unscaled time, since the first wave appears during the
    /// countdown.
    /// </summary>
    protected void Appear() => Node.Own(App.Clock.Unscaled.After(_slot * SpawnDelay, () =>
    {
        Node.Active = true;
        App.Tweens.Complete(VisibleNode);
        App.Tweens.Kill(_logicalNode);
        _logicalNode.ScaleTo(NormalStateScale, Game.Config.SpawnFigureDuration).From(SpawnStateScale).Ease(Game.Config.SpawnFigureEase).Unscaled();
    }));

    protected virtual void OnTaken() { }

    protected abstract void OnDragged();

    protected abstract bool TryUse();

    void Press(PointerEvent e)
    {
        if (Game.IsLocked || Game.Host.IsPaused.Value) return;
        _isHeld = true;
        Game.Scene.Messages.SetFaded(true);
        App.Tweens.Complete(_logicalNode);
        _dragOffset = CurrentPosition - Game.Scene.Camera.ScreenToWorld(e.Position) + new Vector2(0, Game.Config.FigureYPositionOffset);
        Node.BringToFront();
        OnTaken();
        Glide(PositionFor(e), DragStateScale, Pace.Quick);
        App.Sounds.PlayOnce(Clips.BlockPickUp);
        _takeEffect.Play();
    }

    void Drag(PointerEvent e)
    {
        if (!_isHeld) return;
        _logicalNode.WorldPosition = PositionFor(e);
        OnDragged();
    }

    /// <summary>Rounds to whole pixels: between pixels, pictures take seven times as long to draw.</summary>
    Vector2 PositionFor(PointerEvent e)
    {
        var pixel = (Game.Scene.Camera.ScreenToWorld(e.Position) + _dragOffset) * BlocksScene.CellSize * App.Screen.PixelScale;
        return new Vector2(MathF.Round(pixel.X), MathF.Round(pixel.Y)) / (BlocksScene.CellSize * App.Screen.PixelScale);
    }

    void GlideHome() => Glide(Node.WorldPosition, NormalStateScale, Pace.Normal);

    void Glide(Vector2 position, float scale, float seconds)
    {
        var (seenAt, seenScale) = (VisibleNode.WorldPosition, VisibleNode.Scale * _logicalNode.Scale);
        _logicalNode.WorldPosition = position;
        _logicalNode.Scale = new(scale);
        App.Tweens.Kill(VisibleNode);
        VisibleNode.MoveTo(default, seconds).From((seenAt - position) / scale);
        VisibleNode.ScaleTo(1, seconds).From(seenScale / scale);
    }
}
