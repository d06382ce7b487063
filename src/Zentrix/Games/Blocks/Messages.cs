using System.Numerics;
using Velkor.Engine.Text;
using Velkor.Engine.Tweens;
using Velkor.Engine.World;
using Velkor.Zentrix.Games.Blocks.Playfield;
using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Games.Common;

namespace Velkor.Zentrix.Games.Blocks;

/// <summary>Shows what the game has to say, where it belongs.</summary>
public sealed class Messages(BlocksScene scene, Node score)
{
    static readonly TextStyle Points = GameMessage.Loud(Styles.Title with { Size = 84, Color = Palette.GoldLight });
    static readonly TextStyle Multiplier = GameMessage.Loud(Styles.Display with { Size = 190, Color = Palette.GoldLight });

    /// <summary>Where points fly to.</summary>
    static readonly Vector2 ScorePlace = new(Screen.Size.X / 2, 1740);

    /// <summary>Points and a word of praise or nothing, at a place in the world. Never over the outermost columns, where they would be cut off.</summary>
    public void ShowPoints(uint points, string praise, Vector2 position)
    {
        var (first, last) = (FieldView.CenterOf(new(1, 0)).X, FieldView.CenterOf(new(Field.Side - 2, 0)).X);
        var message = new GameMessage($"+{points}", Points, praise) { Goal = ScorePlace, Gone = () => score.ScaleTo(1, Pace.Normal).From(1.3f) };
        message.Node.AnchoredPosition = scene.Camera.WorldToScreen(position with { X = Math.Clamp(position.X, first, last) });
        message.Node.SetParent(scene.ScoresRoot);
    }

    public void ShowCombo(uint multiplier, string text)
    {
        var message = new GameMessage(text, GameMessage.Large, multiplier < 2 ? "" : $"x{multiplier}", Multiplier);
        message.Node.Rotation = 5;
        message.Node.Add(new Particles { AutoPlay = true, Style = ParticleStyles.Sparks(160, Palette.GoldLight, Palette.Gold, Palette.White) });
        message.Node.SetParent(scene.MessagesRoot);
    }

    /// <summary>Over the field while it is filled and emptied.</summary>
    public void ShowOnField(string text, float seconds) =>
        new GameMessage(text, GameMessage.Large) { Seconds = seconds }.OnBand().Node.SetParent(scene.MessagesRoot);
}
