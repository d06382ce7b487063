namespace Velkor.Zentrix.Startup;

/// <summary>The scene that contains everything except the games.</summary>
static class MainScene
{
    public const string Name = "Main";

    public static void Build(Scene scene)
    {
        Velkor.Engine.Widgets.Label.CommonSprites = Sprites.Read();
        scene.Root.Add(new Image { Picture = Pictures.Find("Brand/night") });
    }
}
