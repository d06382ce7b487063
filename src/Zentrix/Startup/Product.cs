using Velkor.Framework.Localization;
using Velkor.Zentrix.Games.Blocks;

namespace Velkor.Zentrix.Startup;

/// <summary>Where the program hands over to the product.</summary>
public static class Product
{
    /// <summary>Starts the game on a server, whose address ends with "/".</summary>
    public static void Start(Uri server)
    {
        Translations.Load(typeof(Product).Assembly, "Texts");
        App.Scenes.Register(StartScene.Name, StartScene.Build);
        App.Scenes.Register(MainScene.Name, scene => MainScene.Build(scene, server));
        App.Scenes.Register(BlocksScene.Name, BlocksScene.Build);
        App.Scenes.Load(StartScene.Name);
    }
}
