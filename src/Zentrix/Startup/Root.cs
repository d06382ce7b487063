using System.Globalization;

namespace Velkor.Zentrix.Startup;

/// <summary>The first code that runs: it shows the loading screen, and builds everything else behind it.</summary>
public sealed class Root : BaseDisposable
{
    readonly LoadingScreen _loading = new();
    readonly Links _links;

    public Root(Uri server, bool isRestored)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.InvariantCulture;
        _links = Own(new Links());
        // It lies above all scenes, and ends with the program; so does this object.
        var kept = new Node("IndestructibleUiRoot").Fill();
        _loading.Node.SetParent(kept);
        kept.Own(this);
        App.Scenes.Keep(kept);
        LoadMainSceneAsync(server, isRestored);
    }

    async void LoadMainSceneAsync(Uri server, bool isRestored)
    {
        using var loading = _loading.Show(LoadingScreenType.Default);
        var scene = await Keep(App.Scenes.Load(MainScene.Name));
        var inputBlock = scene.Root.AddChild("BlockInput").Fill().Covers().Hidden().OnLayer(ScreenLayer.InputBlock);
        var shell = Own(new Shell(scene.Root.AddChild("UiRoot").Fill(), inputBlock, _loading, new() { ApiHost = server.ToString() }));
        if (isRestored) shell.Open(new RestoredDataScreen());
        Own(new PlayerEntrance(shell, _links));
    }
}
