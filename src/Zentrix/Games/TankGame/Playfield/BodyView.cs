/*
 * Shows one body of the battle as an image that is kept in step with the simulation. The
 * constructor builds the picture, OnEnabled starts an entrance animation, and each late update
 * either follows the body or, once it is gone, ends the view. Nothing flows back: the view only
 * reads the battle and the body.
 */
using System.Numerics;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Games.TankGame.Rules;

namespace Velkor.Zentrix.Games.TankGame.Playfield;

/// <summary>The view of a body, which follows its position and disappears with it.</summary>
sealed class BodyView : Component
{
    readonly Battle _battle;
    readonly Body _body;
    readonly Image _image;
    readonly Image? _bubble;
    /// <summary>
    /// The facing shown last. It is zero until Follow first sees a tank, so the first angle is set
    /// at once instead of turned to.
    /// </summary>
    Vector2 _facing;

    public BodyView(Battle battle, Body body)
    {
        (_battle, _body) = (battle, body);
        // For display only: a bullet collides at 0.2 cells but is drawn at 0.6, a pickup at 0.7
        // and 0.82.
        var size = ArenaView.CellSize * body switch
        {
            Tank => 1,
            Bullet => 0.6f,
            Pickup => 0.82f,
            // Slightly wider than its cell, so that there are no visible gaps.
            Block { Kind: BlockKind.Water } => 1.02f,
            _ => body.Size,
        };
        _image = Image(TankArt.PictureOf(body)).Size(size, size);
        if (body is PlayerTank) _bubble = Image(TankArt.Find("bubble")).Size(size * 1.4f, size * 1.4f).Hidden();
        _bubble?.Node.SetParent(_image.Node);
        _image.Node.Add(this);
        Follow();
    }

    protected override void OnEnabled()
    {
        if (_body is SpawnMarker marker)
        {
            _image.Color = marker.IsForPlayer ? Palette.GoldLight : Palette.CoralLight;
            this.RotateTo(-270, SpawnMarker.DelaySeconds);
            this.ScaleTo(1.15f, SpawnMarker.DelaySeconds).From(0.2f).Ease(Ease.OutBack);
        }
        else if (_body is Pickup) this.ScaleTo(1, Pace.Slow).From(0).Ease(Ease.OutBack);
        else if (_body is Tank) this.ScaleTo(1, Pace.Normal).From(0.5f).Ease(Ease.OutBack);
    }

    protected override void OnLateUpdate()
    {
        if (_body.IsGone) Disappear();
        else Follow();
    }

    void Follow()
    {
        Node.AnchoredPosition = _body.Position * ArenaView.CellSize;
        if (_body is Heart) _image.Picture = TankArt.PictureOf(_body);
        if (_bubble is not null) _bubble.Node.Active = _battle.HasShield;
        if (_body is not Tank tank || tank.Facing == _facing) return;
        // Zero degrees is up: facing right (1, 0) gives -90, left (-1, 0) gives 90.
        var angle = float.RadiansToDegrees(MathF.Atan2(-tank.Facing.X, tank.Facing.Y));
        if (_facing == default) Node.Rotation = angle;
        else this.TurnTo(angle, 0.08f);
        _facing = tank.Facing;
    }

    void Disappear()
    {
        if (_body is not Pickup)
        {
            Node.Destroy();
            return;
        }

        // Keeps OnLateUpdate from calling Disappear again in each frame of the half-second fade.
        Enabled = false;
        this.ScaleTo(1.5f, 0.5f);
        _image.FadeTo(0, 0.5f);
        Node.Destroy(afterSeconds: 0.5f);
    }
}
