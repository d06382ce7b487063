using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Text;
using Velkor.Engine.Tweens;
using Velkor.Engine.World;
using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Games.Common;

namespace Velkor.Zentrix.Games.Blocks;

/// <summary>Shows the game's messages: points, combos, field clearing and game over.</summary>
public sealed class Messages(GameHost host, Camera camera)
{
    /// <summary>
    /// The distance in cells between points side by side, and their minimum distance from the middle of the field, where the other messages
    /// appear.
    /// </summary>
    const float PointsDistance = 2.5f;

    static readonly TextStyle Points = GameMessage.Outlined(Styles.Title with { Size = 84, Color = Palette.GoldLight });
    static readonly TextStyle Multiplier = GameMessage.Outlined(Styles.Display with { Size = 190, Color = Palette.GoldLight });

    /// <summary>Begins a second before the countdown, so that earlier messages have disappeared when it starts.</summary>
    static readonly TimeSpan LastSeconds = TimeSpan.FromSeconds(12);

    readonly Node _points = host.Overlay.AddChild("Points").Fill();
    readonly FadeGroup _announcements = host.Overlay.AddChild("Announcements").Fill().Add(new FadeGroup { BlocksPointer = false });

    /// <summary>In the last seconds, the middle of the field belongs to the countdown, and the combo is shown above it.</summary>
    bool IsCountingDown => host.TimeLeft.Value < LastSeconds;

    /// <summary>Shows points near a world position, with a word of praise if it isn't empty.</summary>
    public void ShowPoints(uint points, string praise, Vector2 position)
    {
        var score = host.Bar.Score;
        var message = new GameMessage($"+{points:N0}", Points, praise) { Destination = score.ScreenRect.Center, Closed = () => score.ScaleTo(1, Pace.Normal).From(1.1f) };
        message.Node.AnchoredPosition = FindRoomForPoints(position);
        message.Node.SetParent(_points);
    }

    public void ShowCombo(uint multiplier, string text)
    {
        var message = new GameMessage(text, GameMessage.Large, multiplier < 2 ? "" : $"x{multiplier}", Multiplier);
        message.Node.Rotation = 5;
        if (IsCountingDown) message.Node.AnchoredPosition += new Vector2(0, 330);
        message.Node.Add(new Particles { AutoPlay = true, Style = ParticleStyles.Sparks(160, Palette.GoldLight, Palette.Gold, Palette.White) });
        Show(message);
    }

    /// <summary>Fades the messages while an item is dragged, so that the player can see the field.</summary>
    public void SetFaded(bool isFaded)
    {
        App.Tweens.Kill(_announcements);
        _announcements.FadeTo(isFaded ? 0.3f : 1, Pace.Quick);
    }

    /// <summary>Shows a message over the field while it is being filled and cleared.</summary>
    public void ShowOnField(string text, float seconds) =>
        Show(new GameMessage(text, GameMessage.Large) { Seconds = seconds }.WithBanner());

    /// <summary>Shows the game-over message, and hides the others.</summary>
    public void ShowEnd(string text, Action closed)
    {
        _announcements.Node.Active = false;
        GameMessage.Ending(text, closed).Node.SetParent(host.Overlay);
    }

    /// <summary>Replaces the message that is still shown.</summary>
    void Show(GameMessage message)
    {
        foreach (var old in _announcements.Node.Children) old.Destroy();
        message.Node.SetParent(_announcements.Node);
    }

    /// <summary>
    /// Returns the nearest of three screen positions side by side, if possible one where no points are shown. All three avoid the edges,
    /// where points would be cut off, and the middle of the field, where they would touch other messages.
    /// </summary>
    Vector2 FindRoomForPoints(Vector2 position)
    {
        const float Middle = Field.Side / 2f;
        var isBelow = IsCountingDown || position.Y < Middle;
        var y = isBelow ? Math.Min(position.Y, Middle - PointsDistance) : Math.Max(position.Y, Middle + PointsDistance);
        var columns = new[] { Middle - PointsDistance, Middle, Middle + PointsDistance }.OrderBy(x => Math.Abs(x - position.X));
        var places = columns.Select(x => camera.WorldToScreen(new(x, y))).ToArray();
        return places.FirstOrDefault(IsFree, places[0]);
    }

    bool IsFree(Vector2 place) => _points.Children.All(points => Vector2.Distance(points.AnchoredPosition, place) > 2 * BlocksScene.CellSize);
}
