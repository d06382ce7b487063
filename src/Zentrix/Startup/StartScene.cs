/*
 * Builds the start scene: a root node that fills its parent holds the loading and test ad screens,
 * and an EnterPoint component receives that root, both screens and the main scene's name.
 */
using Velkor.Zentrix.Services.Ads;
using Velkor.Zentrix.Startup.Loading;

namespace Velkor.Zentrix.Startup;

/// <summary>The first scene: nothing but the loading screen.</summary>
static class StartScene
{
    public const string Name = "Start";

    public static void Build(Scene scene)
    {
        var root = scene.Root.AddChild("IndestructibleUiRoot").Fill();
        scene.Root.AddChild("EnterPoint").Add(new EnterPoint
        {
            MainSceneName = MainScene.Name,
            IndestructibleUiRoot = root,
            LoadingScreen = root.Instantiate(LoadingScreenTemplate.Build),
            TestAdScreen = root.Instantiate(TestAdScreenTemplate.Build),
        });
    }
}
