using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Text;
using Velkor.Engine.Tweens;
using Velkor.Engine.World;
using Velkor.Zentrix.Games.Blocks.Playfield;
using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Games.Common;

namespace Velkor.Zentrix.Games.Blocks;

/// <summary>Shows the game's messages: points, combos, field clearing and game over.</summary>
public sealed class Messages(GameHost host, Camera camera)
{
    static readonly TextStyle Points = GameMessage.Outlined(Styles.Title with { Size = 84, Color = Palette.GoldLight });
    static readonly TextStyle Multiplier = GameMessage.Outlined(Styles.Display with { Size = 190, Color = Palette.GoldLight });

    static readonly TimeSpan LastSeconds = TimeSpan.FromSeconds(11);

    static readonly Vector2 ScorePosition = new(Screen.Size.X / 2, 1740);

    readonly Node _points = host.Overlay.AddChild("Points").Fill();
    readonly FadeGroup _news = host.Overlay.AddChild("News").Fill().Add(new FadeGroup { BlocksPointer = false });

    /// <summary>Shows points at a world position, with a word of praise if it isn't empty.</summary>
    public void ShowPoints(uint points, string praise, Vector2 position)
    {
        // Points are never shown over the outermost columns, where they would be cut off.
        var (first, last) = (FieldView.CenterOf(new(1, 0)).X, FieldView.CenterOf(new(Field.Side - 2, 0)).X);
        var message = new GameMessage($"+{points:N0}", Points, praise) { Destination = ScorePosition, Closed = () => host.Bar.Score.ScaleTo(1, Pace.Normal).From(1.1f) };
        message.Node.AnchoredPosition = camera.WorldToScreen(position with { X = Math.Clamp(position.X, first, last) });
        message.Node.SetParent(_points);
    }

    public void ShowCombo(uint multiplier, string text)
    {
        var message = new GameMessage(text, GameMessage.Large, multiplier < 2 ? "" : $"x{multiplier}", Multiplier);
        message.Node.Rotation = 5;
        // Leaves the middle free for the countdown of the last seconds.
        if (host.TimeLeft.Value < LastSeconds) message.Node.AnchoredPosition += new Vector2(0, 330);
        message.Node.Add(new Particles { AutoPlay = true, Style = ParticleStyles.Sparks(160, Palette.GoldLight, Palette.Gold, Palette.White) });
        message.Node.SetParent(_news.Node);
    }

    /// <summary>Fades the messages while an item is dragged, so that the player can see the field.</summary>
    public void SetFaded(bool isHeld)
    {
        App.Tweens.Kill(_news);
        _news.FadeTo(isHeld ? 0.3f : 1, Pace.Quick);
    }

    /// <summary>Shows a message over the field while it is being filled and cleared.</summary>
    public void ShowOnField(string text, float seconds) =>
        new GameMessage(text, GameMessage.Large) { Seconds = seconds }.WithBanner().Node.SetParent(_news.Node);

    /// <summary>Shows the game-over message, and hides the others.</summary>
    public void ShowEnd(string text, Action closed)
    {
        _news.Node.Active = false;
        GameMessage.Ending(text, closed).Node.SetParent(host.Overlay);
    }
}
