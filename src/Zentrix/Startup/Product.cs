using Velkor.Framework.Localization;

namespace Velkor.Zentrix.Startup;

/// <summary>Where the program hands over to the product.</summary>
public static class Product
{
    /// <summary>Starts the game on a server, whose address ends with "/".</summary>
    public static void Start(Uri server)
    {
        App.Screen.TargetFrameRate = 60;
        App.Screen.StaysAwake = true;
        Translations.Load(typeof(Product).Assembly, "Texts");
        App.Scenes.Register(MainScene.Name, MainScene.Build);
        _ = new Root(server);
    }
}
