using Velkor.Engine.Widgets;
using Velkor.Zentrix.Core.Data;
using Velkor.Zentrix.Look;

namespace Velkor.Zentrix.Startup;

/// <summary>The scene in which everything but the games happens.</summary>
static class MainScene
{
    public const string Name = "Main";

    public static void Build(Scene scene, Uri server)
    {
        Label.CommonSprites = Sprites.Read();
        scene.Root.Add(new Image { Picture = Pictures.Find("Brand/night") });
        scene.Root.AddChild("MainSceneView").Add(new MainSceneView
        {
            ContentStorage = new() { Settings = new() { NetworkSettings = new() { ApiHost = server.ToString() } } },
            UiRoot = scene.Root.AddChild("UiRoot").Fill(),
            BlockInputView = scene.Root.AddChild("BlockInput").Fill().Covers().Hidden().OnLayer(ScreenLayer.InputBlock),
        });
    }
}
