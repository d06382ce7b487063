using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Rewards;

/// <summary>
/// The targets of reward animations, which are all in the app bar. During an animation, the bar moves in front of any open screen.
/// </summary>
public sealed class RewardTargets : Component
{
    /// <summary>Time for the player to read a new balance before anything else moves.</summary>
    public const double SecondsToRead = 0.4;

    readonly ReferenceCount _flights = new();
    readonly FadeGroup _fade = new();
    readonly Panel _background = new() { Style = Surfaces.BottomBar with { Radius = Corners.Bottom(CornerRadius.Card), Shadow = default }, Enabled = false };

    public required BalanceCounter Gems { get; init; }
    public required BalanceCounter Cash { get; init; }
    public required Node Level { get; init; }
    public required Node Avatar { get; init; }

    /// <summary>Held while experience is on its way to the level.</summary>
    public ReferenceCount ExperienceFlights { get; } = new();

    /// <summary>Whether the player can see the rewards arrive.</summary>
    public bool IsVisible => IsRunning && (Node.Layer != 0 || !IsCovered);

    bool IsCovered => Node.FindAbove<AppScreen>() is { IsAppBarCovered: true };

    /// <summary>Keeps the bar in front until the returned object is disposed.</summary>
    public IDisposable BringForward() => _flights.Acquire();

    protected override void OnCreated()
    {
        Node.Add(_background);
        Node.Add(_fade);
        Node.Own(_flights.IsHeld.SubscribeToChanges(isHeld =>
        {
            if (!isHeld) Node.Own(App.Clock.Unscaled.After(SecondsToRead, MoveBack));
        }));
    }

    /// <summary>Checked every frame, because a screen may open over the bar during an animation.</summary>
    protected override void OnUpdate()
    {
        if (_flights.IsHeld.Value) MoveToFront();
        // In front of another screen, presses pass through the bar: its buttons belong to the menu, and that screen's buttons lie below it.
        _fade.BlocksPointer = Node.Layer == 0 || !IsCovered;
    }

    void MoveToFront()
    {
        if (Node.Layer != 0 || !IsCovered) return;
        Node.Layer = ScreenLayer.AppBar;
        _background.Enabled = true;
        _background.Color = Palette.White;
        Node.MoveYTo(0, Pace.Normal).From(Node.Size.Y).Ease(Ease.OutCubic).Unscaled();
    }

    void MoveBack()
    {
        if (_flights.IsHeld.Value || Node.Layer == 0) return;
        var animation = IsCovered ? Node.MoveYTo(Node.Size.Y, Pace.Normal).Ease(Ease.InCubic) : _background.FadeTo(0, Pace.Normal);
        animation.Unscaled().OnComplete(() =>
        {
            Node.Layer = 0;
            Node.AnchoredPosition = default;
            _background.Enabled = false;
        });
    }
}
