using Velkor.Engine.Drawing;
using Velkor.Engine.World;

namespace Velkor.Zentrix.Games.Common;

/// <summary>The background of a game: a night sky with lights that drift upward.</summary>
static class NightSky
{
    static readonly ParticleStyle Lights = new()
    {
        Picture = Shapes.Glow,
        Glows = true,
        Rate = 2.5f,
        Loops = true,
        Area = ParticleArea.Box(Screen.Size.X, Screen.Size.Y),
        Spread = 60,
        Speed = new(12, 45),
        Size = new(24, 90),
        Lifetime = new(5, 9),
        Colors = [Palette.Violet, Palette.Soft, Palette.TealLight, Palette.GoldLight],
        ColorOverLife = [Color.White.WithAlpha(0), Color.White.WithAlpha(0.5f), Color.White.WithAlpha(0.2f), Color.White.WithAlpha(0.5f), Color.White.WithAlpha(0)],
    };

    public static void AddTo(Node parent)
    {
        parent.Add(new Image { Picture = Pictures.Find("Brand/night") });
        parent.AddChild("Lights").Fill().Add(new Particles { Style = Lights, AutoPlay = true });
    }
}
