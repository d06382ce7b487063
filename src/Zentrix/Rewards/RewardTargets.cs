using Velkor.Engine.Input;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Rewards;

/// <summary>The targets of reward animations, all on this bar. During an animation, it comes to the front of any open screen.</summary>
public sealed class RewardTargets : Component
{
    /// <summary>Pause in which the player can read a new balance before anything else moves.</summary>
    public const double SecondsToRead = 0.4;

    readonly ReferenceCount _flights = new();
    readonly Panel _ground = new() { Style = Surfaces.BottomBar with { Radius = Corners.Bottom(CornerRadius.Card), Shadow = default }, Enabled = false };

    public required BalanceCounter Gems { get; init; }
    public required BalanceCounter Cash { get; init; }
    public required Node Level { get; init; }
    public required Node Avatar { get; init; }

    /// <summary>Held while experience is on its way to the level.</summary>
    public ReferenceCount Experience { get; } = new();

    /// <summary>Whether the player can see the rewards arrive.</summary>
    public bool IsInSight => IsRunning && (Node.Layer != 0 || !IsCovered);

    bool IsCovered => Node.FindAbove<AppScreen>() is { IsAppBarCovered: true };

    /// <summary>Brings the bar to the front until the returned object is disposed.</summary>
    public IDisposable BringForward() => _flights.Acquire();

    protected override void OnCreated()
    {
        Node.Add(_ground);
        // In front of another screen the bar is read-only, because its buttons belong to the menu below.
        Node.AddChild("Cover").Fill().Add(new PointerArea { Excludes = _ => Node.Layer == 0 || !IsCovered });
        Node.Own(_flights.IsHeld.SubscribeToChanges(isHeld =>
        {
            if (!isHeld) Node.Own(App.Clock.Unscaled.After(SecondsToRead, Leave));
        }));
    }

    /// <summary>Checked every frame, because a screen may open over the bar during an animation.</summary>
    protected override void OnUpdate()
    {
        if (_flights.IsHeld.Value) Come();
    }

    void Come()
    {
        if (Node.Layer != 0 || !IsCovered) return;
        Node.Layer = ScreenLayer.Rewards;
        _ground.Enabled = true;
        _ground.Color = Palette.White;
        Node.MoveYTo(0, Pace.Normal).From(Node.Size.Y).Ease(Ease.OutCubic).Unscaled();
    }

    void Leave()
    {
        if (_flights.IsHeld.Value || Node.Layer == 0) return;
        var leaving = IsCovered ? Node.MoveYTo(Node.Size.Y, Pace.Normal).Ease(Ease.InCubic) : _ground.FadeTo(0, Pace.Normal);
        leaving.Unscaled().OnComplete(() =>
        {
            Node.Layer = 0;
            Node.AnchoredPosition = default;
            _ground.Enabled = false;
        });
    }
}
