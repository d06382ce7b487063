/*
 * Builds the popups in code, as nodes with two text lines, a fade group, an animation and the view
 * that ties them together. The public methods differ in text styles, display time and extras: a
 * goal to fly to, sparks, or a dark band. All of them go through Build, which leaves the texts
 * empty until a message is shown.
 */
using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Text;
using Velkor.Engine.World;
using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Games.Blocks.Popups;

/// <summary>How the floating messages of the game look and move.</summary>
static class MessageTemplates
{
    static readonly TextStyle Small = Loud(Styles.Heading with { Size = 64 });
    static readonly TextStyle Large = Loud(Styles.Title with { Size = 104 });
    static readonly TextStyle Huge = Loud(Styles.Display with { Size = 190, Color = Palette.GoldLight });

    /// <summary>Points and praise, which fly to the score in the end.</summary>
    public static BasePopupView Score(Vector2 goal) => Build(Loud(Styles.Title with { Size = 84, Color = Palette.GoldLight }), Small, 0.45f, goal);

    public static BasePopupView Combo()
    {
        // The styles are swapped compared to the other templates: here the second line, the
        // multiplier, is the bigger one.
        var popup = Build(Large, Huge, 0.45f);
        popup.Node.Rotation = 5;
        popup.Node.Add(new Particles { AutoPlay = true, Style = ParticleStyles.Sparks(160, Palette.GoldLight, Palette.Gold, Palette.White) });
        return popup;
    }

    /// <summary>Over the field while it is filled and emptied.</summary>
    public static BasePopupView Field() => OnBand(Build(Large, Small, 0.6f));

    public static BasePopupView GameOver() => OnBand(Build(Loud(Styles.Display), Small, 1.4f));

    static BasePopupView OnBand(BasePopupView popup)
    {
        // It skips the layout, so that the column doesn't stack it as a third line.
        var band = new Node("Band") { SizeDelta = new(Screen.Size.X, 260), SkipsLayout = true, Parent = popup };
        band.Add(new Panel { Style = Gradient.Right(Palette.Deep.WithAlpha(0), Palette.Deep.WithAlpha(0.85f), Palette.Deep.WithAlpha(0.85f), Palette.Deep.WithAlpha(0)) });
        // The band is added after the texts and would cover them if it stayed in front.
        band.SendToBack();
        return popup;
    }

    static TextStyle Loud(TextStyle style) => style.Centered() with
    {
        OutlineColor = Palette.Deep,
        OutlineWidth = 0.14f,
        ShadowColor = Palette.Deep.WithAlpha(0.6f),
        ShadowOffset = new(0, 0.08f),
    };

    static BasePopupView Build(TextStyle first, TextStyle second, float showTime, Vector2? goal = null)
    {
        var (message, message2) = (Line("", first), Line("", second));
        var node = Column(message, message2).Gap(-Room.Small).FitHeight().Size(960, 0).Named("Message");
        (node.AnchorMin, node.AnchorMax, node.AnchoredPosition) = (default, default, Screen.Size / 2);
        var fade = node.Add(new FadeGroup { BlocksPointer = false });
        // View and animation share the node, since the animation moves and scales the node it sits
        // on.
        return node.Add(new DoublePopupScreenItemView
        {
            MessageText = message,
            MessageText2 = message2,
            PopupAnimation = node.Add(new PopUpAnimationView { Fade = fade, ShowTime = showTime, Goal = goal }),
        });
    }
}
